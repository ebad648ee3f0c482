/*
 * Checks the mixer's output sample by sample, without an audio device. Add puts a sound with ready
 * samples into a mixer, and Next takes the samples that follow, so a call goes on where the one
 * before it ended.
 */
namespace Engine.Tests;

public sealed class MixerTests
{
    private const float OneSample = 1f / Mixer.Rate;

    [Fact]
    public void SoundsAddUpEachWithItsDelayVolumeAndLoop()
    {
        var mixer = new Mixer();
        var once = Add(mixer, [0.5f, 0.25f, 0.125f], volume: 1, delay: OneSample, loop: false);
        var again = Add(mixer, [1, 0], volume: 0.5f, delay: 3 * OneSample, loop: true);

        Assert.Equal([0, 0.5f, 0.25f], Next(mixer, 3));
        // The first sample here is the fourth in all: the last 0.125 of the one sound meets 1 *
        // 0.5 of the other, which then repeats 0.5 and 0 alone.
        Assert.Equal([0.125f + 0.5f, 0, 0.5f, 0, 0.5f], Next(mixer, 5));
        Assert.False(once.IsPlaying);
        Assert.True(again.IsPlaying);
    }

    [Fact]
    public void StoppedSoundFadesWithoutAJump()
    {
        var mixer = new Mixer();
        var sound = Add(mixer, [1], volume: 1, delay: 0, loop: true);
        var waiting = Add(mixer, [1], volume: 1, delay: 5 * OneSample, loop: false);
        Next(mixer, 2);
        sound.Stop();
        // It is stopped after two samples, before its start at the sixth. If it were still heard,
        // the output would rise.
        waiting.Stop();

        var fading = Next(mixer, 1000);
        // The difference is the sample before minus this one: the output never rises, and falls by
        // 0.011 at most. The 1 in front is the level before the stop, so the first step is checked
        // too.
        Assert.All(fading.Zip(fading.Prepend(1)), pair => Assert.InRange(pair.Second - pair.First, 0, 0.011f));
        Assert.False(mixer.IsPlaying);
        Assert.InRange(fading[^1], 0, 0.001f);
    }

    private static Sound Add(Mixer mixer, float[] samples, float volume, float delay, bool loop)
    {
        var sound = new Sound("", volume, delay, loop) { Samples = samples };
        mixer.Add(sound);
        return sound;
    }

    private static float[] Next(Mixer mixer, int count)
    {
        var output = new float[count];
        mixer.Fill(output);
        return output;
    }
}
