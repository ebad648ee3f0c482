/*
 * Plays clips through SDL without a loudspeaker: its disk driver writes the output into a file,
 * which is compared with the clip that WriteClip made. The hints are set before Sounds is created,
 * because SDL chooses its driver when its audio starts. Playing goes on beside the test, which
 * therefore waits for IsPlaying to end, for five seconds at most.
 */
using System.Runtime.InteropServices;
using System.Threading;
using SDL;
using static SDL.SDL3;

namespace Engine.Tests;

public sealed class SoundsTests
{
    [Fact]
    public void WhatWasPlayedIsHeard()
    {
        using var place = new TestFolder();
        var heard = place.File("heard.raw");
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, heard);
        // Rises from 10 to 30000, which a short can hold. No two samples are alike, so a lost or
        // repeated one shows.
        short[] samples = [.. Enumerable.Range(1, 3000).Select(at => (short)(at * 10))];
        Directory.CreateDirectory(place.File("sounds"));
        WriteClip(place.File("sounds/ramp.wav"), samples);

        using (var sounds = new Sounds(place.Path))
        {
            var sound = sounds.Play("ramp", 0.5f, 0.01f);
            var missing = sounds.Play("missing");
            Assert.True(SpinWait.SpinUntil(() => !sound.IsPlaying, TimeSpan.FromSeconds(5)));
            Assert.False(missing.IsPlaying);
            Assert.Contains("missing.wav", Assert.Single(place.Said));
        }

        var bothEars = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(heard)).ToArray();
        // The two channels take turns in the file; the even places are one of them.
        var oneEar = bothEars.Where((_, at) => at % 2 == 0);
        // A short becomes a float by division by 32768, and the volume halves it: 30000 gives
        // about 0.458. The zeros skipped include the delay; the clip's first sample isn't zero, so
        // nothing of it is skipped.
        Assert.Equal(samples.Select(sample => sample / 65536f), oneEar.SkipWhile(value => value == 0).Take(3000));
    }

    [Fact]
    public void SoundEndsAtOnceWhereNothingCanBeHeard()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "no such driver"u8);
        using var sounds = new Sounds("");
        // A loop has no end of its own, so it can't have stopped by being played out.
        var sound = sounds.Play("endless", loop: true);
        Assert.True(SpinWait.SpinUntil(() => !sound.IsPlaying, TimeSpan.FromSeconds(5)));
    }

    private static void WriteClip(string path, short[] samples)
    {
        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        // Counts the bytes after this field: 36 of header and two for each sample, so 6036 for
        // 3000 samples.
        file.Write(36 + samples.Length * 2);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)1);
        file.Write(44100);
        // Bytes per second: 44100 samples of two bytes in one channel.
        file.Write(88200);
        file.Write((short)2);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(samples.Length * 2);
        file.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
    }
}
