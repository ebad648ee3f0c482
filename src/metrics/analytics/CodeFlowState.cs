namespace Norvo.Metrics.Analytics;

/// <summary>How a piece of work ended; a missing one never did.</summary>
public enum CodeFlowState { Success, Failure, Missing }
