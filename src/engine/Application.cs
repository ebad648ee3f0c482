using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The program around a scene: its loop, its stage, what it stores, and its window if it has one.</summary>
public sealed class Application : IDisposable
{
    private readonly Action<Application> buildScene;
    private Window? window;
    private Sounds? sounds;

    /// <param name="buildScene">Fills the empty stage; called again after <see cref="Restart"/>.</param>
    public Application(DataFolder? folder, Action<Application> buildScene)
    {
        this.buildScene = buildScene;
        Folder = folder;
        Preferences = new(folder);
        Stage = new(Loop, new(540, 960));
    }

    /// <summary>The one that this program is, for services that nobody hands it to. Its loop runs on the main thread of
    /// the process. Samples and tests have others beside it.</summary>
    public static Application Main =>
        MainOrNull ?? throw new InvalidOperationException("There is no main application.");

    public static Application? MainOrNull { get; private set; }

    public Loop Loop { get; } = new();

    public Stage Stage { get; }

    public Lifecycle Lifecycle { get; } = new();

    public DataFolder? Folder { get; }

    public Preferences Preferences { get; }

    public Sounds Sounds => sounds ??= new(Content.Folder);

    /// <summary>The preference that remembers where the window stood.</summary>
    public string PlaceKey { get; init; } = "window.place";

    /// <summary>Where it opens as long as nothing is remembered.</summary>
    public WindowPlace FirstPlace { get; init; } = new(null, null, 540, 960);

    /// <summary>Null without a window.</summary>
    public ScreenFacts? Screen => window?.Screen;

    /// <summary>Raised after each frame that is on the screen.</summary>
    public event Action? FrameDrawn;

    public Application MakeMain() => MainOrNull = this;

    /// <summary>Opens the window, which stays hidden until the program runs.</summary>
    /// <param name="error">A sentence for the player if there can be none.</param>
    [MemberNotNullWhen(true, nameof(window))]
    public bool OpenWindow(string title, out string error)
    {
        window = Window.Open(title, ReadPlace(), Stage, Lifecycle, out error);
        return window is not null;
    }

    /// <summary>Opens the window and runs until it is closed. Answers a sentence for the player if there can be none.
    /// </summary>
    public string? Run(string title)
    {
        if (!OpenWindow(title, out var error))
            return error;

        window.Drawn = () => FrameDrawn?.Invoke();
        Lifecycle.Paused += () =>
        {
            Preferences.SetString(PlaceKey, Write(window.Place));
            Preferences.Flush();
        };
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, CloseInOrder);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseInOrder);
        Start();
        window.Run();
        Lifecycle.End();
        Stage.Clear();
        return null;

        void CloseInOrder(PosixSignalContext signal)
        {
            signal.Cancel = true;
            window.Close();
        }
    }

    /// <summary>Closes the window as its own button does; any thread may call it.</summary>
    public void Close() => window?.Close();

    /// <summary>Begins the scene; a program without a window calls it itself.</summary>
    public void Start()
    {
        buildScene(this);
        Lifecycle.Start();
    }

    /// <summary>Tears the whole scene down and builds it anew in the same window, after the present tick.</summary>
    public void Restart() => Loop.Post(() =>
    {
        Stage.Clear();
        buildScene(this);
    });

    public void Dispose()
    {
        sounds?.Dispose();
        window?.Dispose();
        Preferences.Dispose();
        if (MainOrNull == this)
            MainOrNull = null;
    }

    private static string Write(WindowPlace place) =>
        string.Create(CultureInfo.InvariantCulture, $"{place.X} {place.Y} {place.Width} {place.Height}");

    private WindowPlace ReadPlace()
    {
        var numbers = Preferences.GetString(PlaceKey).Split(' ')
            .Select(each => int.TryParse(each, CultureInfo.InvariantCulture, out var number) ? number : -1).ToArray();
        return numbers is [var x, var y, >= Window.SmallestWidth and var width, >= Window.SmallestHeight and var height]
            ? new(x, y, width, height)
            : FirstPlace;
    }
}
