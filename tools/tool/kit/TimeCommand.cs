/*
 * Converts between Unix seconds and dates, choosing the direction by whether the argument parses
 * as a number.
 */
using Norvo.Core.Util;

namespace Tools.Kit;

public static class TimeCommand
{
    public static readonly ToolCommand Command = new(
        "time", "VALUE", "Unix seconds as a date, a date as Unix seconds", Run);

    private static int Run(string[] args)
    {
        try
        {
            // The number is tried first, so "2024" means seconds, not a year. FFF drops trailing
            // zeros: 1.5 seconds end in "01.5Z", 2 in "02Z".
            Console.WriteLine(StringUtil.TryParseInvariant(args[0], out double seconds)
                ? StringUtil.ToStringInvariant(TimeUtil.TimestampToDateTime(seconds), "yyyy-MM-ddTHH:mm:ss.FFFZ")
                : TimeUtil.DateTimeToTimestamp(ConvertInvariant.ToDateTime(args[0])));
            return 0;
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }
}
