/*
 * Parses the text as a query string and prints each name with the value found under it.
 */
using Norvo.Core.Util;

namespace Tools.Kit;

public static class QueryCommand
{
    public static readonly ToolCommand Command = new("query", "TEXT", "the names and values of a query", args =>
    {
        var query = HttpUtility.ParseQueryString(args[0]);
        foreach (var name in query.AllKeys)
            Console.WriteLine($"{name} = {query[name]}");
        return 0;
    });
}
