/*
 * Parses a JSON file and prints it again, by one of two ways. Without --pull the text becomes a
 * tree that is serialized whole; with it, Copy moves the document token by token from a JsonReader
 * to a JsonFragment, with CopyValue calling itself for nested values. Parse errors and a missing
 * value go to the error output with exit code 1.
 */
using Norvo.Core.JsonUtil;

namespace Tools.Kit;

/// <summary>Reads a document and writes it again.</summary>
public static class JsonCommand
{
    public static readonly ToolCommand Command = new(
        "json", "FILE [--pull] [--pretty]", "a document read as a tree or piece by piece, and written again", Run);

    private static int Run(string[] args)
    {
        // Reading stands outside the try, so a file that can't be read throws to the caller.
        var text = File.ReadAllText(args[0]);
        var pretty = args.Contains("--pretty");
        try
        {
            // --pull is tested first. A null tree is turned into the ArgumentException that is
            // caught below.
            var json = args.Contains("--pull") ? Copy(text, pretty)
                : Json.Deserialize(text) is not { } tree ? throw new ArgumentException("There is no value in the file.")
                : pretty ? Json.SerializeHumanReadable(tree)
                : Json.Serialize(tree);
            Console.WriteLine(json);
            return 0;
        }
        catch (ParseException e)
        {
            Console.Error.WriteLine($"{e.Message} at (column,line) {e.Location}");
        }
        catch (ArgumentException e)
        {
            Console.Error.WriteLine(e.Message);
        }
        return 1;
    }

    private static string Copy(string text, bool pretty)
    {
        var json = new JsonFragment(pretty);
        CopyValue(new JsonReader(text), json);
        return json.ToString();
    }

    /// <summary>
    /// Consumes exactly one value and writes it, which lets the loops below call it for each
    /// member. For {"a":[1,2]} it opens the object, writes the key a, calls itself for the array,
    /// and that call calls itself for 1 and for 2.
    /// </summary>
    private static void CopyValue(JsonReader reader, JsonFragment json)
    {
        switch (reader.Peek())
        {
            case JsonToken.ObjectBegin:
                reader.ReadObjectStart();
                json.ObjectBegin();
                // A null key marks the end of the object.
                while (reader.ReadKey() is { } key)
                {
                    json.ObjectKey(key.ToString());
                    CopyValue(reader, json);
                }
                json.ObjectEnd();
                break;
            case JsonToken.ArrayBegin:
                reader.ReadArrayStart();
                json.ArrayBegin();
                // ReadArrayInitial tells whether there is a first element, so an empty array never
                // enters the loop.
                for (var more = reader.ReadArrayInitial(); more; more = reader.ReadArrayNext())
                    CopyValue(reader, json);
                json.ArrayEnd();
                break;
            case JsonToken.True or JsonToken.False:
                json.Write(reader.ReadBool()!.Value);
                break;
            case JsonToken.Number:
                json.Write(reader.ReadDouble()!.Value);
                break;
            default:
                // Takes all remaining tokens; a null from the reader is passed on as null.
                json.Write(reader.ReadString()?.ToString());
                break;
        }
    }
}
