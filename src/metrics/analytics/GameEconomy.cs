namespace Norvo.Metrics.Analytics;

/// <summary>Whether the player had paid for what he spends.</summary>
public enum GameEconomy { Free, Paid, MixedSpend }
