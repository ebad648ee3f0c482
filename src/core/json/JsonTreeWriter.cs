using System.Collections;
using System.Globalization;
using Norvo.Core.Util;

namespace Norvo.Core.JsonUtil;

/// <summary>Writes any value: dictionaries as objects, other sequences as arrays, what JSON does not know as its text.
/// Signatures are computed over the compact form, so not a byte of it may change.</summary>
internal sealed class JsonTreeWriter(bool humanReadable)
{
    private readonly StringWriter output = new(CultureInfo.InvariantCulture);
    private int level;
    private int tabs;

    public override string ToString() => output.ToString();

    public void Write(object? value)
    {
        switch (value)
        {
            case null:
                output.Write("null");
                break;
            case string text:
                JsonText.WriteAscii(output, text);
                break;
            case IEnumerable when level == Nesting.MaxLevels:
                throw new InvalidOperationException(Nesting.TooDeep);
            case IEnumerable values:
                level++;
                if (value is IDictionary dictionary)
                    WriteObject(dictionary);
                else
                    WriteArray(values);
                level--;
                break;
            case bool flag:
                output.Write(flag ? "true" : "false");
                break;
            case sbyte or byte or short or ushort or int or uint or long or ulong or float or double or decimal:
                output.Write(ConvertInvariant.ToString(value));
                break;
            default:
                JsonText.WriteAscii(output, ConvertInvariant.ToString(value));
                break;
        }
    }

    private void WriteObject(IDictionary dictionary)
    {
        output.Write(humanReadable ? "{\n" : "{");
        tabs++;
        var separator = "";
        var entries = dictionary.GetEnumerator();
        while (entries.MoveNext())
        {
            output.Write(separator);
            Indent();
            JsonText.WriteAscii(output, ConvertInvariant.ToString(entries.Key));
            output.Write(humanReadable ? " : " : ":");
            Write(entries.Value);
            separator = humanReadable ? ",\n" : ",";
        }
        tabs--;
        if (humanReadable)
            output.Write('\n');
        Indent();
        output.Write('}');
    }

    private void WriteArray(IEnumerable values)
    {
        output.Write('[');
        var separator = "";
        foreach (var value in values)
        {
            output.Write(separator);
            Write(value);
            separator = ",";
        }
        output.Write(']');
    }

    private void Indent()
    {
        for (var tab = 0; humanReadable && tab < tabs; tab++)
            output.Write('\t');
    }
}
