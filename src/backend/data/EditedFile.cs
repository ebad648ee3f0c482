using System.Text.Json;
using System.Threading;
using LocalBackend.Requests;

namespace LocalBackend.Data;

/// <summary>A file that developers edit while the game runs.</summary>
/// <param name="subject">What it holds, for the log.</param>
/// <param name="parse">Throws a <see cref="JsonException"/> at a mistake.</param>
internal class EditedFile<T>(string path, string subject, Func<string, T> parse, Action<string> log)
    where T : class
{
    private readonly Lock reading = new();
    private string? parsedText;
    private T? content;
    private string? trouble;

    /// <summary>Stands for the file while there is none; null if that is a fault.</summary>
    public string? TextIfMissing { get; init; }

    /// <summary>What stands there now or, if the file can't be read, what last did; null if it never could be read.
    /// </summary>
    public T? Read()
    {
        lock (reading)
        {
            string? newTrouble = null;
            try
            {
                var text = TextIfMissing is not null && !File.Exists(path) ? TextIfMissing : File.ReadAllText(path);
                if (text != parsedText)
                    (content, parsedText) = (parse(text), text);
            }
            catch (JsonException e)
            {
                // The message ends with a place that is counted from 0.
                var place = e.LineNumber is { } line ? $", line {line + 1}" : "";
                newTrouble = $"{path}{place}: {e.Message.Split([" Path: ", " LineNumber: "], default)[0]}";
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                newTrouble = e.Message;
            }
            if (newTrouble is not null && newTrouble != trouble)
                log($"The {subject} can't be read, so nothing changes: {newTrouble}");
            trouble = newTrouble;
            return content;
        }
    }

    /// <summary>For a request that can't be answered without it.</summary>
    public T ReadOrRefuse() => Read() ?? throw new Refusal(503, Refusal.Unavailable, $"The {subject} can't be read.");
}
