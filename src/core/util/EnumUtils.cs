using System.Numerics;

namespace Norvo.Core.Util;

/// <summary>The members of a flags enumeration, as lazy sequences in ascending order of their values.</summary>
public static class EnumUtils
{
    /// <summary>The members whose bits are all set in <paramref name="value"/>.</summary>
    /// <param name="value">The flags to take apart.</param>
    /// <param name="includeZero">Also yield a member of value 0, which every value contains.</param>
    /// <param name="includeUnions">Also yield members that stand for several bits.</param>
    public static IEnumerable<T> GetFlags<T>(T value, bool includeZero, bool includeUnions) where T : struct, Enum
    {
        var bits = ConvertInvariant.ToUInt64(value);
        foreach (var member in includeUnions ? Enum.GetValues<T>() : GetFlagsIndividual(value))
        {
            var flag = ConvertInvariant.ToUInt64(member);
            if ((flag != 0 || includeZero) && (flag & bits) == flag)
                yield return member;
        }
    }

    /// <summary>All members of the enumeration that hold at most one bit; <paramref name="value"/> only names the
    /// type.</summary>
    public static IEnumerable<T> GetFlagsIndividual<T>(T value) where T : struct, Enum =>
        Enum.GetValues<T>().Where(member => BitOperations.PopCount(ConvertInvariant.ToUInt64(member)) <= 1);
}
