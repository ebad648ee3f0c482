using Norvo.Core.Util;

namespace Norvo.Mvt.Services.QOM;

/// <summary>Which variant of an experiment the player has. Everything is null after a failure.</summary>
public sealed class QOMAssignmentResult : Result<AssignmentError>
{
    public QOMAssignmentResult(
        string experiment, string variant, IReadOnlyDictionary<string, string> variables, string? payload)
    {
        Experiment = experiment;
        Variant = variant;
        Variables = variables;
        Payload = payload;
    }

    public QOMAssignmentResult(ErrorInfo<AssignmentError> error)
        : base(error)
    {
    }

    public string? Experiment { get; }

    public string? Variant { get; }

    /// <summary>The settings of the variant.</summary>
    public IReadOnlyDictionary<string, string>? Variables { get; }

    /// <summary>Goes back to the server with events, if it gave one.</summary>
    public string? Payload { get; }
}
