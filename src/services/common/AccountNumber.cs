/*
 * Gives Juid and Pid one rule for their numbers: Parse ends in Check, so a text and a number both
 * come out positive or as 0.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

/// <summary>What the numbers of accounts have in common.</summary>
internal static class AccountNumber
{
    public static long Check(long number, string rule) => Preconditions.True(number > 0, rule) ? number : 0;

    public static long Parse(string? text, string rule)
    {
        // "abc" fails here, "-5" only in Check.
        var isNumber = StringUtil.TryParseInvariant(text, out long number);
        return Preconditions.True(isNumber, "unable to parse '{0}' as long", text) ? Check(number, rule) : 0;
    }

    public static string Write(long number) => ConvertInvariant.ToString(number);
}
