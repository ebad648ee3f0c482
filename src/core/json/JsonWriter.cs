using System.Text;
using Norvo.Core.ErrorHandling;
using Norvo.Core.Util;

namespace Norvo.Core.JsonUtil;

/// <summary>Writes JSON straight into a text writer and refuses what would not fit there. Without
/// <see cref="PrettyPrint"/> there is no blank between the values.</summary>
public partial class JsonWriter : IJsonWriter
{
    private readonly TextWriter writer;
    private readonly Stack<GroupType> groups = new();

    /// <summary>A value has ended, so a comma stands before the next.</summary>
    private bool comma;

    /// <summary>A key waits for its value.</summary>
    private bool objectKeyWritten;

    public JsonWriter(TextWriter writer, bool prettyPrint = false)
    {
        Preconditions.NotNull(writer);
        this.writer = writer;
        PrettyPrint = prettyPrint;
    }

    public enum GroupType
    {
        Array,
        Object,
    }

    public bool PrettyPrint { get; set; }

    /// <summary>One level of indentation.</summary>
    public string TabString { get; set; } = "\t";

    public void WriteNull() => WriteValue("null");
    public void Write(bool value) => WriteValue(value ? "true" : "false");
    public void Write(int value) => WriteValue(ConvertInvariant.ToString(value));
    public void Write(long value) => WriteValue(ConvertInvariant.ToString(value));
    public void Write(float value) => WriteValue(ConvertInvariant.ToString(value));
    public void Write(double value) => WriteValue(ConvertInvariant.ToString(value));

    public void Write(string? value)
    {
        if (value is null)
        {
            WriteNull();
            return;
        }
        BeginValue();
        JsonText.Write(writer, value);
        EndValue();
    }

    public void ObjectKey(string key)
    {
        Require(key);
        Separate();
        JsonText.Write(writer, key);
        writer.Write(':');
        objectKeyWritten = true;
    }

    public void PutNull(string key) => Key(key).WriteNull();
    public void Put(string key, bool value) => Key(key).Write(value);
    public void Put(string key, int value) => Key(key).Write(value);
    public void Put(string key, long value) => Key(key).Write(value);
    public void Put(string key, float value) => Key(key).Write(value);
    public void Put(string key, double value) => Key(key).Write(value);
    public void Put(string key, string? value) => Key(key).Write(value);
    public void PutSerialized(string key, string json) => Key(key).WriteSerialized(json);

    public void ArrayBegin(int length = 0)
    {
        BeginValue();
        Open(GroupType.Array);
    }

    public void ObjectBegin(int length = 0)
    {
        BeginValue();
        Open(GroupType.Object);
    }

    public void ArrayEnd() => End(GroupType.Array);

    public void ObjectEnd() => End(GroupType.Object);

    /// <summary>What is missing is a failed check in the log, and the call fails.</summary>
    private protected static void Require(object? argument)
    {
        Preconditions.NotNull(argument);
        ArgumentNullException.ThrowIfNull(argument);
    }

    private JsonWriter Key(string key)
    {
        ObjectKey(key);
        return this;
    }

    private void WriteValue(string json)
    {
        BeginValue();
        writer.Write(json);
        EndValue();
    }

    private void BeginValue()
    {
        if (!objectKeyWritten && groups.TryPeek(out var group) && group == GroupType.Object)
            throw new InvalidOperationException("Attempted to write a value when an object key was expected.");
        Separate();
    }

    private void EndValue()
    {
        comma = true;
        objectKeyWritten = false;
    }

    private void Separate()
    {
        if (comma)
        {
            writer.Write(',');
            NewLine();
        }
        comma = false;
    }

    private void Open(GroupType group)
    {
        writer.Write(group == GroupType.Array ? '[' : '{');
        groups.Push(group);
        objectKeyWritten = false;
        NewLine();
    }

    private void Close(GroupType group)
    {
        NewLine();
        writer.Write(group == GroupType.Array ? ']' : '}');
    }

    private void End(GroupType group)
    {
        var name = NameOf(group);
        if (!groups.TryPop(out var open))
            throw new InvalidOperationException($"Attempted to end an {name} while not in an {name}.");
        if (open != group)
            throw new InvalidOperationException($"Attempted to end an {name} while inside an {NameOf(open)}.");
        Close(group);
        EndValue();
    }

    private void NewLine()
    {
        if (!PrettyPrint)
            return;
        writer.Write('\n');
        for (var tab = 0; tab < groups.Count; tab++)
            writer.Write(TabString);
    }
}
