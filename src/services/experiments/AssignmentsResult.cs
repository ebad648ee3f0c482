using Norvo.Core.Util;

namespace Norvo.Mvt.Services.QOM;

public sealed class AssignmentsResult : Result<QOMServiceError>
{
    public AssignmentsResult(IReadOnlyDictionary<string, QOMAssignmentResult> assignments) => Assignments = assignments;

    public AssignmentsResult(ErrorInfo<QOMServiceError> error)
        : base(error)
    {
    }

    /// <summary>By the names of the experiments, some of which may have failed; null if the request has.</summary>
    public IReadOnlyDictionary<string, QOMAssignmentResult>? Assignments { get; }
}
