namespace LocalBackend.Requests;

public enum FaultKind { Status, Slow, Silent, Cut, Drop }

/// <summary>What goes wrong with one request.</summary>
/// <param name="Amount">The status, or the seconds to wait.</param>
/// <param name="Category">What a refusal with this status gives as its reason.</param>
public sealed record Fault(FaultKind Kind, double Amount = 0, string? Category = null);
