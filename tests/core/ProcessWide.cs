namespace Norvo.Core.Tests;

/// <summary>Tests that touch state of the whole process (logger configuration, the clock) run one after another:
/// they carry <c>[Collection(ProcessWide.Name)]</c>.</summary>
[CollectionDefinition(Name, DisableParallelization = true)]
public sealed class ProcessWide
{
    public const string Name = "process-wide";
}
