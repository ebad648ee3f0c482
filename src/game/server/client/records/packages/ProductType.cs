namespace Tqv.RNX.Dto;

/// <summary>The kinds of products that the game tells apart, by the names that the server has for them.</summary>
public enum ProductType
{
    qom = 0,
    badge = 1,

    /// <summary>Lasts for as many seconds as its quantity says.</summary>
    stacking_expiry = 2,

    /// <summary>One puzzle of a pack; its identifier is the date.</summary>
    PuzzleCoinProduct = 3,
}
