using System.Collections.Concurrent;
using System.Threading;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Plays short clips by name, any number at once. Reading them and opening the output is the work of a thread
/// of its own; where nothing can be heard, sounds end as soon as they begin.</summary>
public sealed class Sounds : IDisposable
{
    /// <summary>How long the output stays open with nothing to play: opening it again makes a sound late.</summary>
    private static readonly TimeSpan Silence = TimeSpan.FromSeconds(30);

    private readonly string folder;
    private readonly Mixer mixer = new();
    private readonly Dictionary<string, float[]> clips = [];
    private readonly ConcurrentQueue<Sound> asked = new();
    private readonly AutoResetEvent wake = new(false);
    private readonly Thread worker;
    private volatile bool isDisposed;
    private bool saidTrouble;

    /// <param name="contentFolder">The clips lie in its folder "sounds".</param>
    public Sounds(string contentFolder)
    {
        folder = Path.Combine(contentFolder, "sounds");
        worker = new(Work) { Name = "sounds", IsBackground = true };
        worker.Start();
    }

    /// <param name="delay">Seconds until it begins.</param>
    public Sound Play(string name, float volume = 1, float delay = 0, bool loop = false)
    {
        var sound = new Sound(name, volume, delay, loop);
        asked.Enqueue(sound);
        wake.Set();
        return sound;
    }

    /// <summary>Comes before the window's: that one ends SDL, the sound output with it.</summary>
    public void Dispose()
    {
        isDisposed = true;
        wake.Set();
        // A sound system that hangs must not keep the program from ending.
        worker.Join(TimeSpan.FromSeconds(1));
    }

    private void Work()
    {
        while (IsWoken(Timeout.InfiniteTimeSpan))
        {
            using var device = SoundDevice.Open(mixer);
            if (device is null)
                Say($"No sound can be heard: {SDL_GetError()}");
            do
                while (asked.TryDequeue(out var sound))
                    Begin(sound, device);
            while (IsWoken(Silence) || (mixer.IsPlaying && !isDisposed));
        }
    }

    private bool IsWoken(TimeSpan patience) => !isDisposed && wake.WaitOne(patience) && !isDisposed;

    private void Begin(Sound sound, SoundDevice? device)
    {
        if (!clips.TryGetValue(sound.Name, out var samples))
            clips.Add(sound.Name, samples = Read(Path.Combine(folder, sound.Name + ".wav")));
        sound.Samples = samples;
        if (device is null || samples.Length == 0)
            sound.Stop();
        else
            mixer.Add(sound);
    }

    /// <summary>A clip that can't be read is an empty one.</summary>
    private unsafe float[] Read(string path)
    {
        SDL_AudioSpec format, wanted = SoundDevice.Format;
        byte* stored = null, samples = null;
        uint storedLength;
        int length;
        try
        {
            if (SDL_LoadWAV(path, &format, &stored, &storedLength)
                && SDL_ConvertAudioSamples(&format, stored, (int)storedLength, &wanted, &samples, &length))
                return new ReadOnlySpan<float>(samples, length / sizeof(float)).ToArray();
            Say($"The sound {path} can't be played: {SDL_GetError()}");
            return [];
        }
        finally
        {
            SDL_free(stored);
            SDL_free(samples);
        }
    }

    private void Say(string trouble)
    {
        if (!saidTrouble)
            EngineConsole.Warn(trouble);
        saidTrouble = true;
    }
}
