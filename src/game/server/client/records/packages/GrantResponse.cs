namespace Tqv.RNX.Dto;

/// <summary>What the server has given.</summary>
public sealed class GrantResponse
{
    public List<Product>? package_products;
}
