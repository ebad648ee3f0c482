using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine;
using LocalBackend;
using Norvo.Core;
using Norvo.UI;
using Norvo.UI.Gallery;
using SDL;

namespace Bench;

/// <summary>What a player feels of the window: each figure comes from a process that starts, draws and rests like the
/// game.</summary>
public static class WindowMeasurements
{
    /// <summary>Has this program be that process.</summary>
    public const string ChildWord = "--window";

    private const int Starts = 7;
    private const int Keys = 50;
    private const double IdleSeconds = 5;

    public static readonly Measurement Window = new("window", Run);

    /// <summary>Opens the sample page; with the word "rest" it stays open to be typed at and left alone.</summary>
    public static int RunChild(string[] words)
    {
        PlatformHost.Start();
        var backend = Task.Run(() => new Backend(new(Path.GetTempPath(), Content.Folder)));
        using var application = new Application(null, application =>
        {
            application.Stage.Background = Colors.Paper;
            application.Stage.Default.Page.Add(new SamplePage());
        }).MakeMain();
        PlatformHost.BuildCoreFor(application, new("0", "0"));
        application.FrameDrawn = () =>
        {
            application.FrameDrawn = null;
            backend.Result.Start();
            Child.Print(Child.MillisecondsSinceStart);
            Child.Print(Environment.WorkingSet / 1e6);
            if (words.Contains("rest"))
                application.Loop.Routines.Start(TypeAndRest(application));
            else
                application.Close();
        };
        if (application.Run("Velloran") is not { } error)
            return 0;
        Console.Error.WriteLine(error);
        return 1;
    }

    private static IEnumerable<Figure> Run()
    {
        var starts = Enumerable.Range(0, Starts).Select(_ => Child.Start(ChildWord)).ToArray();
        if (starts.Any(each => each.Length < 2))
            yield break;
        yield return new("from the start of the process to the first picture", Measure.Median([.. starts.Select(each => each[0])]), "ms");
        yield return new("memory with the first picture", Measure.Median([.. starts.Select(each => each[1])]), "MB");
        var rest = Child.Start(ChildWord, "rest");
        yield return new("from a key to its picture", rest[2], "ms");
        yield return new("left alone, of one core", rest[3], "%");
        yield return new("left alone, frames drawn", rest[4], "");
    }

    private static IEnumerator<Wait?> TypeAndRest(Application application)
    {
        yield return Wait.Seconds(1);
        var times = new List<double>();
        application.Stage.Keyboard.Press(new(Key.Tab));
        for (var key = 0; key < Keys; key++)
        {
            yield return Wait.Seconds(0.03);
            var pressed = 0L;
            application.FrameDrawn = () => times.Add(Stopwatch.GetElapsedTime(pressed).TotalMilliseconds);
            // From another thread, as keys come: the loop sleeps until then.
            yield return Task.Delay(5).ContinueWith(_ =>
            {
                pressed = Stopwatch.GetTimestamp();
                Push(SDL_Keycode.SDLK_RETURN);
            });
        }
        yield return Wait.Seconds(0.5);
        Child.Print(Measure.Median(times));

        var frames = 0;
        application.FrameDrawn = () => frames++;
        var before = ProcessorSeconds();
        yield return Wait.Seconds(IdleSeconds);
        Child.Print((ProcessorSeconds() - before) / IdleSeconds * 100);
        Child.Print(frames);
        application.Close();
    }

    /// <summary>Linux's usual figure only counts who happens to run when the clock ticks, which is far off for a program
    /// that wakes sixty times a second; this clock is exact.</summary>
    /// <param name="ofThisThread">Other systems tell only that of the whole process.</param>
    public static double ProcessorSeconds(bool ofThisThread = false)
    {
        const int processClock = 2, threadClock = 3;
        if (!OperatingSystem.IsLinux())
            return Environment.CpuUsage.TotalTime.TotalSeconds;
        _ = ReadClock(ofThisThread ? threadClock : processClock, out var time);
        return time.Seconds + time.Nanoseconds / 1e9;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int ReadClock(int clock, out Time time);

    public static unsafe void Push(SDL_Keycode key, SDL_EventType type = SDL_EventType.SDL_EVENT_KEY_DOWN)
    {
        var happened = new SDL_Event { key = new() { type = type, key = key } };
        SDL3.SDL_PushEvent(&happened);
    }

    private struct Time
    {
        public nint Seconds;
        public nint Nanoseconds;
    }
}
