using System.Collections;
using System.Text;

namespace Norvo.Core.Util;

/// <summary>Writes any value, with the collections in it, as text. Its users differ only in their brackets.</summary>
internal sealed record ValuePrinter(string Absent, ValuePrinter.Form List, ValuePrinter.Form Dictionary)
{
    /// <summary>Stands for a value whose own text cannot be produced.</summary>
    public const string Failed = "(exceptionThrown)";

    public string Print(object? value)
    {
        if (value is string text)
            return text;
        var builder = new StringBuilder();
        Append(builder, value);
        return builder.ToString();
    }

    public void Append(StringBuilder builder, object? value) =>
        Append(builder, value, new HashSet<object>(ReferenceEqualityComparer.Instance));

    /// <param name="builder">Gets the text.</param>
    /// <param name="value">May be absent.</param>
    /// <param name="around">The collections that the value lies in: one that contains itself would never end.</param>
    private void Append(StringBuilder builder, object? value, HashSet<object> around)
    {
        switch (value)
        {
            case null:
                builder.Append(Absent);
                break;
            case string text:
                builder.Append(text);
                break;
            case IEnumerable when around.Count == Nesting.MaxLevels || !around.Add(value):
                builder.Append("...");
                break;
            case IEnumerable values:
                AppendAll(builder, values, around);
                around.Remove(value);
                break;
            default:
                builder.Append(OwnText(value));
                break;
        }
    }

    private void AppendAll(StringBuilder builder, IEnumerable values, HashSet<object> around)
    {
        var dictionary = values as IDictionary;
        var form = dictionary is null ? List : Dictionary;
        builder.Append(form.Open);
        var separator = "";
        var elements = dictionary?.GetEnumerator() ?? values.GetEnumerator();
        using (elements as IDisposable)
        {
            while (elements.MoveNext())
            {
                builder.Append(separator).Append(form.Before);
                var element = elements.Current;
                if (element is DictionaryEntry entry)
                {
                    builder.Append(OwnText(entry.Key)).Append(form.Equal);
                    element = entry.Value;
                }
                Append(builder, element, around);
                builder.Append(form.After);
                separator = form.Separator;
            }
        }
        builder.Append(form.Close);
    }

    private static string OwnText(object value)
    {
        try
        {
            return ConvertInvariant.ToString(value);
        }
        catch (Exception)
        {
            return Failed;
        }
    }

    /// <summary>The marks around the whole, around each element and between them.</summary>
    public sealed record Form(
        string Open, string Close, string Separator, string Equal = "", string Before = "", string After = "");
}
