namespace Engine;

/// <summary>One clip while it plays, its delay included.</summary>
public sealed class Sound
{
    /// <summary>How far the loudness comes nearer to its goal with each sample: a jump would be heard as a click.
    /// </summary>
    private const float Glide = 0.01f;

    private readonly bool isLooping;
    private volatile bool isPlaying = true;
    private float loudness;
    private int position;

    internal Sound(string name, float volume, float delay, bool loop)
    {
        Name = name;
        Volume = loudness = volume;
        isLooping = loop;
        position = -(int)MathF.Round(Math.Max(0, delay) * Mixer.Rate);
    }

    public float Volume { get; set; }

    public bool IsPlaying => isPlaying;

    internal string Name { get; }

    internal float[] Samples { get; set; } = [];

    public void Stop() => isPlaying = false;

    /// <summary>Adds the next samples to the output and answers whether there are more.</summary>
    internal bool MixInto(Span<float> output)
    {
        if (!isPlaying && position <= 0)
            return false;
        var goal = isPlaying ? Volume : 0;
        for (var at = 0; at < output.Length; at++, position++)
        {
            if (position < 0)
                continue;
            if (position == Samples.Length)
            {
                if (!isLooping)
                {
                    isPlaying = false;
                    return false;
                }
                position = 0;
            }
            loudness += (goal - loudness) * Glide;
            output[at] += Samples[position] * loudness;
        }
        return isPlaying || loudness > 0.001f;
    }
}
