/*
 * Fixes the look of logged values in one shared ValuePrinter, which the three public methods all
 * use. The template stringifier comes here for values without a format, so changing a mark below
 * changes those log lines too.
 */
using System.Collections;
using Norvo.Core.Util;

namespace Norvo.Core.JLogger;

/// <summary>How values look in log lines.</summary>
public static class PrintUtil
{
    private static readonly ValuePrinter Printer = new(
        Absent: "(null)",
        List: new("[ ", "]", Separator: "", Before: "{ ", After: " } "),
        Dictionary: new("[ ", " ]", Separator: ", ", Equal: "=", Before: "{ ", After: " }"));

    public static string ConvertToString(object? obj) => Printer.Print(obj);

    /// <summary>Serves dictionaries too.</summary>
    public static string CollectionToString(IEnumerable? collection) => Printer.Print(collection);

    public static string CollectionToStringNonGeneric(IEnumerable? collection) => Printer.Print(collection);
}
