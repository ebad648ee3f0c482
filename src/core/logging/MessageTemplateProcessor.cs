/*
 * Turns a log template and its values into the final text. Process lets Scan find the
 * placeholders, decides whether they are numbers or names, and has the stringifier replace each
 * named value in the array by its text. Exceptions left over go to the entry or behind the
 * message. A purely numeric template is then finished by string.Format; one with names or the
 * operators @ and $ goes through Fill, which string.Format could not parse.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Norvo.Core.Util;

namespace Norvo.Core.JLogger;

public sealed class MessageTemplateProcessor(
    MessageTemplateProcessor.ILogPropertyStringifier logPropertyStringifier, IFormatProvider formatProvider)
    : IMessageTemplateProcessor
{
    /// <summary>A text with more doubled braces is no template but, say, a piece of JSON.</summary>
    private const int MaxDoubledBraces = 32;

    /// <summary>
    /// Makes the text of one value. Alignment and format arrive as raw slices of the template and
    /// are empty when the placeholder has none.
    /// </summary>
    public interface ILogPropertyStringifier
    {
        string Stringify(
            object? entry, ReadOnlySpan<char> alignment, ReadOnlySpan<char> format, IFormatProvider formatProvider);
    }

    /// <summary>
    /// One shared instance with the invariant culture, so numbers and dates look the same whatever
    /// the culture of the machine.
    /// </summary>
    public static MessageTemplateProcessor Default { get; } =
        new(new LogPropertyStringifier(), CultureInfo.InvariantCulture);

    /// <summary>
    /// Overwrites elements of substitutions, and sets exception only if it comes in as null. Throws
    /// FormatException for a template that Scan rejects.
    /// </summary>
    public string Process(string messageTemplate, object?[] substitutions, ref Exception? exception)
    {
        // Up to eight placeholders are kept on the stack. The slice handed to Scan is as long as
        // the value array, which is how Scan knows the limit.
        var properties = substitutions.Length <= 8
            ? stackalloc PropertyInfo[8]
            : new PropertyInfo[substitutions.Length];
        properties = Scan(messageTemplate, properties[..substitutions.Length], out var hasDoubledBraces);
        // Without values Scan has already rejected any placeholder, so the text can go out
        // unchanged. Doubled braces still have to be halved, which the formatting below does.
        if (substitutions.Length == 0 && !hasDoubledBraces)
            return messageTemplate;

        // One name makes the whole template positional: in "{0} {name}" the placeholders take
        // values 0 and 1 by their order. Only if all identifiers are digits do the numbers count,
        // so "{1} {0}" swaps the values.
        var isIndexed = true;
        var hasOperator = false;
        foreach (var property in properties)
        {
            isIndexed &= !messageTemplate.AsSpan(property.Identifier).ContainsAnyExceptInRange('0', '9');
            hasOperator |= property.HasOperator;
        }

        for (var i = 0; i < properties.Length; i++)
        {
            ref var property = ref properties[i];
            if (isIndexed)
                _ = int.TryParse(messageTemplate.AsSpan(property.Identifier), out property.Index);
            else
                property.Index = i;
            // The text already has its alignment and format. string.Format meets a string next,
            // ignores the format and finds the width reached, so "{0,5}" with 42 stays at five
            // characters.
            substitutions[property.Index] = logPropertyStringifier.Stringify(
                substitutions[property.Index],
                messageTemplate.AsSpan(property.Alignment),
                messageTemplate.AsSpan(property.Format),
                formatProvider);
        }

        // Starts behind as many values as there are placeholders. Surplus values that are not
        // exceptions leave no trace in the text.
        var surplus = TakeExceptions(substitutions, properties.Length, ref exception);
        var text = isIndexed && !hasOperator
            ? string.Format(formatProvider, messageTemplate, substitutions)
            : Fill(messageTemplate, properties, substitutions);
        return text + surplus;
    }

    private static Span<PropertyInfo> Scan(string template, Span<PropertyInfo> properties, out bool hasDoubledBraces)
    {
        var count = 0;
        var doubledBraces = 0;
        for (var i = 0; i < template.Length; i++)
        {
            if (template[i] is not ('{' or '}'))
                continue;
            // Pairs are taken from the left: "{{{0}}}" is a doubled brace, the placeholder {0} and
            // another doubled brace, which makes two towards the limit.
            if (i + 1 < template.Length && template[i + 1] == template[i])
            {
                doubledBraces++;
                i++;
            }
            else if (template[i] == '{')
            {
                // Each placeholder takes one slot and there are as many slots as values.
                if (count == properties.Length)
                    throw new FormatException("There are more placeholders than values.");
                properties[count] = new PropertyInfo(template, i);
                // End lies just past the closing brace; the loop adds the one taken off here.
                i = properties[count++].End - 1;
            }
        }

        if (doubledBraces > MaxDoubledBraces)
            throw new FormatException("There are too many doubled braces.");
        hasDoubledBraces = doubledBraces > 0;
        return properties[..count];
    }

    /// <summary>Exceptions that the template does not name: the first may become that of the entry, the others
    /// follow the message.</summary>
    private static string TakeExceptions(object?[] substitutions, int start, ref Exception? exception)
    {
        var others = "";
        foreach (var surplus in substitutions.Skip(start).OfType<Exception>())
        {
            if (exception is null)
                exception = surplus;
            else
                others += $"\nDetected exception in incorrectly formatted log:\n{surplus}";
        }
        return others;
    }

    /// <summary>
    /// Needs the texts that Process has stored, since it casts them to string. It copies the
    /// literal stretch before each placeholder, then the text, then whatever follows the last one.
    /// </summary>
    private static string Fill(string template, ReadOnlySpan<PropertyInfo> properties, object?[] texts)
    {
        var result = new DefaultInterpolatedStringHandler(0, 0, null, stackalloc char[256]);
        var position = 0;
        foreach (var property in properties)
        {
            AppendLiteral(ref result, template.AsSpan(position..property.Start));
            result.AppendFormatted((string?)texts[property.Index]);
            position = property.End;
        }
        AppendLiteral(ref result, template.AsSpan(position));
        // Has to come last, because it also gives back any pooled buffer that the handler rented
        // once 256 characters were not enough.
        return result.ToStringAndClear();
    }

    /// <summary>Writes one brace for each doubled one.</summary>
    private static void AppendLiteral(ref DefaultInterpolatedStringHandler result, ReadOnlySpan<char> literal)
    {
        for (var brace = literal.IndexOfAny('{', '}'); brace >= 0; brace = literal.IndexOfAny('{', '}'))
        {
            // The slice up to next includes one brace. For "a{{b" that writes "a{", then skips the
            // second brace and goes on with "b"; a lone closing brace is kept.
            var next = brace + 1;
            result.AppendFormatted(literal[..next]);
            literal = literal[(next < literal.Length && literal[next] == literal[brace] ? next + 1 : next)..];
        }
        result.AppendFormatted(literal);
    }

    /// <summary>Where a placeholder and its pieces lie in the template.</summary>
    private struct PropertyInfo
    {
        public readonly int Start;
        public readonly int End;
        public readonly bool HasOperator;
        public readonly Range Identifier;
        public readonly Range Alignment;
        public readonly Range Format;

        /// <summary>Which value it stands for.</summary>
        public int Index;

        /// <summary>
        /// Reads the pieces from left to right, with mark on the character that ended the last one.
        /// "{0,5:N2}" gives Identifier 1..2, Alignment 3..4, Format 5..7 and End 8. A piece that is
        /// absent keeps the default range, which is empty.
        /// </summary>
        public PropertyInfo(string template, int start)
        {
            Start = start;
            HasOperator = start + 1 < template.Length && template[start + 1] is '@' or '$';
            var mark = HasOperator ? start + 1 : start;
            Identifier = PieceBefore(":,}");
            if (template[mark] == ',')
                Alignment = PieceBefore(":}");
            if (template[mark] == ':')
                Format = PieceBefore("}");
            End = mark + 1;

            Range PieceBefore(string marks)
            {
                var from = mark + 1;
                var length = template.AsSpan(from).IndexOfAny(marks);
                if (length < 0)
                    throw new FormatException("A placeholder has no end.");
                mark = from + length;
                return from..mark;
            }
        }
    }

    /// <summary>
    /// A Func&lt;string&gt; is run only here, so its work is saved if the message is never
    /// processed. A value that throws yields a fixed text instead of losing the whole line.
    /// </summary>
    public sealed class LogPropertyStringifier : ILogPropertyStringifier
    {
        public string Stringify(
            object? entry, ReadOnlySpan<char> alignment, ReadOnlySpan<char> format, IFormatProvider formatProvider)
        {
            string text;
            try
            {
                text = entry switch
                {
                    Func<string> deferred => deferred(),
                    IFormattable value when !format.IsEmpty => value.ToString(format.ToString(), formatProvider),
                    _ => PrintUtil.ConvertToString(entry),
                };
            }
            catch (Exception)
            {
                text = ValuePrinter.Failed;
            }

            // An absent or unreadable alignment leaves width at 0, which pads nothing. With 42, a
            // width of 5 puts three spaces in front and -5 puts them behind.
            _ = int.TryParse(alignment, NumberStyles.Integer, CultureInfo.InvariantCulture, out var width);
            return width < 0 ? text.PadRight(-width) : text.PadLeft(width);
        }
    }
}
