/*
 * Holds either the flow and whether it is a sandbox, or an error for the base class; after an
 * error these stay null and false.
 */
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Track;

/// <summary>Where the reports of an app go.</summary>
public sealed class AnalyticsFlowResult : Result
{
    public AnalyticsFlowResult(string? analyticsFlow, bool isSandbox)
    {
        AnalyticsFlow = analyticsFlow;
        IsSandbox = isSandbox;
    }

    public AnalyticsFlowResult(ErrorInfo error)
        : base(error)
    {
    }

    public string? AnalyticsFlow { get; }

    public bool IsSandbox { get; }
}
