using System.Text;

namespace Norvo.Core.CustomCoroutines;

/// <summary>The nested coroutines around one of them, innermost first.</summary>
public class CoroutineStack
{
    private readonly CustomCoroutine coroutine;

    public CoroutineStack(CustomCoroutine coroutine)
    {
        this.coroutine = coroutine;
        var innermost = coroutine;
        while (innermost.Child is { } child)
            innermost = child;
        for (var frame = innermost; frame is not null; frame = frame.Parent)
            Frames.Add(frame);
    }

    public List<CustomCoroutine> Frames { get; } = [];

    /// <summary>Two stars mark the coroutine that the stack was made for.</summary>
    public override string ToString()
    {
        var text = new StringBuilder("Coroutine stack trace:\n");
        foreach (var frame in Frames)
            text.Append(frame == coroutine ? " **" : "").Append('\t').Append(frame).Append('\n');
        return text.ToString();
    }
}
