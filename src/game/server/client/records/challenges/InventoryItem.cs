namespace Tqv.RNX.Dto;

public sealed class InventoryItem
{
    public DateTime awarded_at;
}
