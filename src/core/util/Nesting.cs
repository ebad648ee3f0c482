namespace Norvo.Core.Util;

public static class Nesting
{
    /// <summary>How deep values may lie in one another. Whatever follows them down stops here, long before the stack
    /// is full and ends the process.</summary>
    public const int MaxLevels = 512;

    internal static readonly string TooDeep = $"Values nested more than {MaxLevels} levels deep";
}
