namespace Tqv.RNX.Dto;

/// <summary>What the player holds of one product.</summary>
public sealed class ItemData
{
    public int uses;
    public DateTime? expires;
}
