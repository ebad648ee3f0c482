using System.Collections;
using System.Globalization;

namespace Tqv.SQLite;

/// <summary>Turns an interpolated string into a statement with bound values, so that no value is ever pasted into it. A
/// hole may hold a value, a column (a member of an enumeration), another interpolated string, or a sequence of
/// these, which is joined by commas.</summary>
internal static class SqlText
{
    /// <param name="values">Gets the values of the parameters @p0, @p1 and so on.</param>
    public static string Render(FormattableString text, List<object> values) =>
        string.Format(CultureInfo.InvariantCulture, text.Format,
            Array.ConvertAll(text.GetArguments(), hole => (object)RenderHole(hole, values)));

    private static string RenderHole(object? hole, List<object> values)
    {
        switch (hole)
        {
            case FormattableString part:
                return Render(part, values);
            case Enum column:
                return column.ToString();
            case IEnumerable parts and not (string or byte[]):
                return string.Join(", ", parts.Cast<object?>().Select(part => RenderHole(part, values)));
            default:
                values.Add(ToStored(hole));
                return string.Create(CultureInfo.InvariantCulture, $"@p{values.Count - 1}");
        }
    }

    private static object ToStored(object? value) => value switch
    {
        null => DBNull.Value,
        bool flag => flag.ToString(),
        DateTime => throw new ArgumentException("A time is stored as the text of a date or of a date with time."),
        _ => value,
    };
}
