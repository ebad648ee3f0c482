using Norvo.Core.Util;

namespace Tools.Kit;

public static class TimeCommand
{
    public static readonly ToolCommand Command = new("time", "VALUE", "Unix seconds as a date, a date as Unix seconds", args =>
    {
        if (StringUtil.TryParseInvariant(args[0], out double seconds))
        {
            var date = TimeUtil.TimestampToDateTime(seconds);
            Console.WriteLine(StringUtil.ToStringInvariant(date, "yyyy-MM-ddTHH:mm:ss.FFFZ"));
        }
        else
        {
            Console.WriteLine(TimeUtil.DateTimeToTimestamp(ConvertInvariant.ToDateTime(args[0])));
        }
        return 0;
    });
}
