using System.Collections.Concurrent;

namespace Engine;

/// <summary>Adds up all sounds that play. Time is counted in samples, so delays and loops are exact.</summary>
internal sealed class Mixer
{
    public const int Rate = 44100;

    private readonly ConcurrentQueue<Sound> added = new();
    private readonly List<Sound> playing = new(64);

    public bool IsPlaying => playing.Count > 0 || !added.IsEmpty;

    public void Add(Sound sound) => added.Enqueue(sound);

    public void Fill(Span<float> output)
    {
        output.Clear();
        while (added.TryDequeue(out var sound))
            playing.Add(sound);
        for (var index = playing.Count - 1; index >= 0; index--)
            if (!playing[index].MixInto(output))
                playing.RemoveAt(index);
    }
}
