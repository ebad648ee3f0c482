/*
 * Opens the default playback device through SDL, which then pulls mono float samples from a mixer.
 * Opening hushes the Linux driver, starts the audio subsystem, creates the stream and resumes it.
 * From then on SDL calls back whenever the stream wants data, and the callback has the mixer fill
 * it. A GCHandle carries the mixer through native code until disposal.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The system's sound output, which takes its samples from a mixer while it is open.</summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    public static readonly SDL_AudioSpec Format =
        new() { format = SDL_AUDIO_F32, channels = 1, freq = Mixer.Rate };

    private readonly GCHandle mixer;
    private readonly SDL_AudioStream* stream;

    private SoundDevice(Mixer mixer)
    {
        // Native code can't hold a managed reference; the handle also keeps the mixer from being
        // collected.
        this.mixer = GCHandle.Alloc(mixer);
        var format = Format;
        stream = SDL_OpenAudioDeviceStream(
            SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, GCHandle.ToIntPtr(this.mixer));
    }

    /// <summary>Answers null where nothing can be heard; SDL then knows why.</summary>
    public static SoundDevice? Open(Mixer mixer)
    {
        HushDriver();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;
        var device = new SoundDevice(mixer);
        // SDL opens the stream paused, so it has to be resumed before it plays.
        if (device.stream is not null && SDL_ResumeAudioStreamDevice(device.stream))
            return device;
        device.Dispose();
        return null;
    }

    public void Dispose()
    {
        // The stream goes before the handle, because Feed looks the mixer up through it.
        SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        mixer.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(IntPtr mixer, SDL_AudioStream* stream, int missingBytes, int totalBytes)
    {
        var source = (Mixer)GCHandle.FromIntPtr(mixer).Target!;
        var samples = stackalloc float[512];
        // A request for 1200 samples goes out as 512, 512 and 176, so the stack buffer has a fixed
        // size.
        for (var missing = missingBytes / sizeof(float); missing > 0; missing -= 512)
        {
            var count = Math.Min(missing, 512);
            source.Fill(new(samples, count));
            SDL_PutAudioStreamData(stream, (IntPtr)samples, count * sizeof(float));
        }
    }

    /// <summary>Without a sound card the driver of Linux writes a page of its own complaints to standard error.
    /// </summary>
    private static void HushDriver()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var driver)
            && NativeLibrary.TryGetExport(driver, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&SayNothing);
    }

    /// <summary>
    /// It can leave out the handler's parameters, since under cdecl the caller clears the
    /// arguments.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void SayNothing()
    {
    }
}
