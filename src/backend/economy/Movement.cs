namespace LocalBackend.Economy;

/// <summary>A change of what a player owns.</summary>
/// <param name="Package">For the use of an item, the item.</param>
/// <param name="Amount">In coins; below 0 if he paid.</param>
/// <param name="Balance">His coins after it.</param>
public sealed record Movement(DateTimeOffset Time, string Package, int Amount, int Balance, Cause Cause);
