namespace Tqv.Utility;

public static class StringHelper
{
    /// <summary>"1st", "22nd" and the like.</summary>
    public static string GetLastRankText(int rank) => $"{rank}{StringUtils.OrdinalSuffix(rank)}";
}
