/*
 * Starts the program and chooses what it does. Main parses the command line, and Run first sets
 * the static state that later code reads, such as the clock, then goes one way: print the help,
 * serve the back end alone, draw a picture, or open a window with the game or the gallery. Each
 * way answers the exit code: 0 for success, 1 when something could not be opened or written, 2 for
 * a mistake in the command line.
 */
using System.Net.Sockets;
using System.Runtime;
using System.Threading;
using Engine;
using LocalBackend;
using Norvo.Core;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Emojis;
using Norvo.Mvt.Services.Track;
using Norvo.UI;
using Norvo.UI.Gallery;
using Norvo.Mvt.Services.Common;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.UI;
using BackendSettings = LocalBackend.BackendSettings;

namespace Velloran;

public static class Program
{
    private const string Title = "Velloran";

    /// <summary>
    /// Builds a new array at each read. GalleryTable's entries come first, so Find prefers them if
    /// two names are equal.
    /// </summary>
    private static GalleryEntry[] GalleryEntries => [.. GalleryTable.Entries, .. GameGallery.Entries];

    public static int Main(string[] args)
    {
        PlatformHost.Start();
        Options options;
        try
        {
            options = CommandLine.Parse(args);
        }
        catch (FormatException mistake)
        {
            return Fail(mistake.Message, 2);
        }
        return Run(options);
    }

    /// <param name="beforeWindow">Lets a tool look on and join in.</param>
    public static int Run(Options options, Action<Application>? beforeWindow = null)
    {
        if (options.Help)
        {
            Console.Write(CommandLine.Help);
            return 0;
        }
        // Must come before the back end's settings are made, since they copy TimeUtil.Clock;
        // without the option the clock stays as it is.
        if (options.Clock is { } start)
            TimeUtil.Clock = new ShiftedClock(start);
        TrackingLog.IsWanted = options.Tracking;
        DailyPuzzleOpener.AskedFor = options.Open;
        if (options.Serve)
            return Serve(options);
        JEmojiManager.Init(JEmojiAsset.Read(Content.PathTo("emojis/Emojis.txt")), Content.PathTo("emojis/"));
        // A picture wins over the gallery if both are asked for. Both ways need the emojis loaded
        // above, while Serve has returned before them.
        return options.Picture is null ? Play(options, beforeWindow) : SavePicture(options);
    }

    private static int Play(Options options, Action<Application>? beforeWindow)
    {
        // The name is looked up before anything is opened, so a wrong one ends with 2 and leaves
        // no trace in the data folder.
        var entry = options.GalleryEntry is { } name ? Find(name) : GalleryTable.Entries[0];
        if (entry is null)
            return Fail(UnknownEntry(options.GalleryEntry!), 2);
        // Disposal runs in reverse order, so the folder outlives the log and the application,
        // whose preferences are kept in it.
        using var folder = DataFolder.Open(options.DataFolder, options.Server);
        if (folder is null)
            return 1;

        if (!options.Gallery)
            PrepareCode(folder);
        using var log = options.Gallery ? null : LogWriter.Open(folder);
        // Bootstrap.Begin is only handed over here; it runs inside application.Run, after all the
        // wiring below. MakeMain makes Application.Main usable from this line on.
        using var application = (options.Gallery ? GalleryOn(folder, entry) : new(folder, Bootstrap.Begin)).MakeMain();
        // The time counts from here, not from the first frame. The flag is set on a pool thread,
        // and a plain "network" has a delay of zero.
        if (options.NetworkLoss is { } time)
            Task.Delay(time).ContinueWith(static _ => Reachability.IsCutOff = true);
        if (options.Server is { } server)
            Reachability.BackEnd = server;
        else if (!options.Gallery)
            RunBackend(application, BackendSettings(options, folder));
        if (options.Gallery)
            PlatformHost.BuildCoreFor(application, new(Deployment.AppId, Constants.AppVersion));
        // The window isn't open and the scene not yet built, so a tool can still subscribe to
        // FrameDrawn and miss no frame.
        beforeWindow?.Invoke(application);
        // Blocks until the window closes; a sentence comes back only if none could be opened.
        return application.Run(Title) is { } error
            ? Fail($"{error} ./play --picture NAME FILE draws without one.", 1)
            : 0;
    }

    /// <summary>Most of a start is the runtime's work on code that runs for the first time. It notes in this file what
    /// a run has needed, and in the next one another core prepares that ahead of the main thread.</summary>
    private static void PrepareCode(DataFolder folder)
    {
        // The root has to be set first, as the profile's name is resolved against it.
        ProfileOptimization.SetProfileRoot(folder.Path);
        ProfileOptimization.StartProfile("start.profile");
    }

    /// <summary>It starts while the window opens, and its address is there before the services that use it. It ends
    /// with the process, which loses nothing that was answered.</summary>
    private static void RunBackend(Application application, BackendSettings settings)
    {
        var address = Task.Run(() =>
        {
            var backend = new Backend(settings);
            backend.Start();
            return backend.Address;
        });
        // Result waits if the back end isn't up by then, and rethrows a failed start as an
        // AggregateException.
        application.Lifecycle.Started += () => Reachability.BackEnd = address.Result;
    }

    private static Application GalleryOn(DataFolder folder, GalleryEntry first) => new(folder, application =>
    {
        // In the first window of 1600 x 900 the ratio 1.78 passes the canvas's limit of 1.45, so
        // the page is 1600 units high and about 2844 wide.
        application.Stage.Default.Shape = CanvasShape.WideIfPossible;
        application.Stage.Default.Add(new()
        {
            Components = [new JEventSystem(), new SoundManager(application.Sounds, new())],
        });
        application.Stage.Default.Add(new GalleryPage(GalleryEntries, first));
    })
    {
        // A key of its own keeps the gallery from overwriting the place of the game's window.
        PlaceKey = "gallery.place", FirstPlace = new(null, null, 1600, 900),
    };

    /// <summary>Runs until somebody ends the process.</summary>
    private static int Serve(Options options)
    {
        using var folder = DataFolder.Open(options.DataFolder);
        if (folder is null)
            return 1;
        try
        {
            // The fixed port lets other programs find it. Only a SocketException is turned into a
            // sentence; other errors pass through.
            var backend = new Backend(BackendSettings(options, folder) with { Port = options.ServePort });
            backend.Start();
            Console.WriteLine(backend.Address);
        }
        catch (SocketException)
        {
            return Fail($"The port {options.ServePort} is taken; another back end may be running.", 1);
        }
        // Holds the main thread; returning would dispose the folder and end the process.
        Thread.Sleep(Timeout.Infinite);
        return 0;
    }

    private static BackendSettings BackendSettings(Options options, DataFolder folder) =>
        new(folder.Path, Content.Folder) { Clock = TimeUtil.Clock, Faults = options.Faults, Log = EngineConsole.Warn };

    private static int SavePicture(Options options)
    {
        // Splits at the first slash only, so "Page/a/b" means step "a/b" of "Page".
        var words = options.Picture!.Split('/', 2);
        if (Find(words[0]) is not { } entry)
            return Fail(UnknownEntry(words[0]), 2);
        var (width, height) = options.PictureSize;
        var picture = new GalleryPicture(entry, new(width, height), options.PictureScale);
        if (words is [_, var word])
        {
            var steps = picture.Exhibit.AllSteps;
            if (steps.FirstOrDefault(each => each.Word == word) is not { } step)
                return Fail(Unknown($"step \"{word}\" in {entry.Name}", steps.Select(each => each.Word)), 2);
            // The step changes the exhibit, so it has to run before Save draws it.
            step.Run();
        }
        try
        {
            picture.Save(options.PictureFile!);
            return 0;
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            return Fail($"The picture could not be written: {refusal.Message}", 1);
        }
    }

    /// <summary>
    /// The name must match exactly, including case; null means that there is none.
    /// </summary>
    private static GalleryEntry? Find(string entry) => Array.Find(GalleryEntries, each => each.Name == entry);

    private static string UnknownEntry(string name) =>
        Unknown($"page \"{name}\"", GalleryEntries.Select(each => each.Name));

    private static string Unknown(string what, IEnumerable<string> known) =>
        $"There is no {what}; there are: {string.Join(", ", known)}.";

    /// <summary>
    /// Writes to the error stream and hands the code back, so that a caller can report and return
    /// in one statement.
    /// </summary>
    private static int Fail(string sentence, int code)
    {
        Console.Error.WriteLine(sentence);
        return code;
    }
}
