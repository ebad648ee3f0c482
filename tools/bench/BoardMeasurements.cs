using System.Diagnostics;
using Engine;
using SDL;
using SkiaSharp;
using Tqv.Core;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager;

namespace Bench;

/// <summary>What a player feels of the board: each size and shape is played in a game of its own, in a window.
/// </summary>
public static class BoardMeasurements
{
    /// <summary>Has this program be that game.</summary>
    public const string ChildWord = "--board";

    private const string Largest = "21x21";
    private const int Keys = 20;
    private const int RestSeconds = 5;

    private static readonly string[] Sizes = ["mini", "midi", "regular", Largest];

    private static readonly Dictionary<string, WindowPlace> Shapes = new()
    {
        ["narrow"] = new(null, null, 540, 960), ["wide"] = new(null, null, 1280, 800),
    };

    public static readonly Measurement Board = new("board", Run);

    private static TqvGame Game => GameMvt.Instance;

    /// <param name="words">The data folder, the size, the shape.</param>
    public static int RunChild(string[] words) => GameMeasurements.Play(
        words[0], Shapes[words[2]], application => application.Loop.Routines.Start(Play(application, words[1])));

    private static IEnumerable<Figure> Run()
    {
        foreach (var shape in Shapes.Keys)
        foreach (var size in Sizes)
        {
            var figures = Measure.InFolder(place =>
            {
                _ = Child.Start(SignInMeasurements.ChildWord, place);
                return Child.Start(ChildWord, place, size, shape);
            });
            if (figures is not [var open, var key, var letter, var second, var main, var core, var memory, var grid,
                var bare])
                yield break;
            var name = $"{size}, {shape}:";
            yield return new($"{name} from the click to the board", open, "ms");
            yield return new($"{name} from a key to its picture", key, "ms");
            yield return new($"{name} drawn for a letter", letter, "%");
            yield return new($"{name} drawn for a second", second, "%");
            yield return new($"{name} timer, main thread, of one core", main, "%");
            // In the first minute .NET still compiles what runs once a second.
            yield return new($"{name}   with server and compiler", core, "%");
            yield return new($"{name} memory", memory, "MB");
            yield return new($"{name} full grid, beside bare Skia", grid, "ms", bare);
        }
    }

    private static IEnumerator<Wait?> Play(Application application, string size)
    {
        try
        {
            yield return Game.GameLoadingManager.GetTask(GameLoadingStep.PuzzleSyncCompleted);
            var type = size == Largest ? ShowPuzzleGridType.regular : Enum.Parse<ShowPuzzleGridType>(size);
            var id = size == Largest ? StoreLargest() : Fetch(type);
            yield return id;
            yield return Wait.Seconds(1);
            foreach (var wait in Open(application, id.Result!.Value, type).Concat(Type(application))
                .Concat(Rest(application.Stage)))
                yield return wait;
            DrawFullGrid(application.Stage);
        }
        finally
        {
            application.Close();
        }
    }

    private static Task<int?> StoreLargest() => Task.FromResult<int?>(
        Game.LocalDatabaseManger.PuzzleDatabase.CreatePuzzles([PuzzleMeasurements.Create(0, 21)])[0]);

    private static Task<int?> Fetch(ShowPuzzleGridType type)
    {
        var agent = Game.PuzzleManager.DailyPuzzleAgent;
        return Game.PuzzleManager.SinglePuzzleDownloader.Acquire(
            new DatePuzzleToken(agent, new DailyDate(agent.LatestDateAvailable, type).Stored), ShowPuzzleOrigin.today);
    }

    private static IEnumerable<Wait?> Open(Application application, int id, ShowPuzzleGridType type)
    {
        var start = Stopwatch.GetTimestamp();
        Game.GameEventManager.RegisterEventHandler(GameEventManager.PuzzleBoardLoadedEvent, (_, _) =>
            application.FrameDrawn = () =>
            {
                application.FrameDrawn = null;
                Child.Print(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            });
        GameStateManager.StateGameBoard(id, ShowPuzzleOrigin.today, false, "home_page", false, type);
        yield return Wait.Seconds(1.5);
        if (Game.GameStateManager.IsPopUpActive())
            application.Stage.Keyboard.Press(new(Key.Enter));
        yield return Wait.Seconds(1.5);
    }

    /// <summary>Wrong letters, so that nothing is celebrated.</summary>
    private static IEnumerable<Wait?> Type(Application application)
    {
        var stage = application.Stage;
        var (times, shares) = (new List<double>(), new List<double>());
        for (var key = 0; key < Keys; key++)
        {
            var (pressed, before) = (0L, stage.PixelsDrawn);
            var code = key % 2 == 0 ? SDL_Keycode.SDLK_Q : SDL_Keycode.SDLK_J;
            application.FrameDrawn = () =>
            {
                if (pressed == 0)
                {
                    before = stage.PixelsDrawn;
                    return;
                }
                application.FrameDrawn = null;
                times.Add(Stopwatch.GetElapsedTime(pressed).TotalMilliseconds);
                shares.Add(ShareOf(stage, stage.PixelsDrawn - before));
            };
            // From another thread, as keys come: the loop sleeps until then.
            yield return Task.Delay(5).ContinueWith(_ =>
            {
                pressed = Stopwatch.GetTimestamp();
                WindowMeasurements.Push(code);
            });
            yield return Wait.Seconds(0.05);
            WindowMeasurements.Push(code, SDL_EventType.SDL_EVENT_KEY_UP);
            yield return Wait.Seconds(0.2);
        }
        Child.Print(Measure.Median(times));
        Child.Print(Measure.Median(shares));
    }

    private static IEnumerable<Wait?> Rest(Stage stage)
    {
        yield return Wait.Seconds(2);
        var pixels = stage.PixelsDrawn;
        var main = WindowMeasurements.ProcessorSeconds(ofThisThread: true);
        var all = WindowMeasurements.ProcessorSeconds();
        yield return Wait.Seconds(RestSeconds);
        Child.Print(ShareOf(stage, stage.PixelsDrawn - pixels) / RestSeconds);
        Child.Print((WindowMeasurements.ProcessorSeconds(ofThisThread: true) - main) / RestSeconds * 100);
        Child.Print((WindowMeasurements.ProcessorSeconds() - all) / RestSeconds * 100);
        Child.Print(Environment.WorkingSet / 1e6);
    }

    private static void DrawFullGrid(Stage stage)
    {
        var solver = Game.GameStateManager.GetGameMode<GameStateBoard>()!.Controller!.PuzzleController;
        solver.ReplaceGrid(string.Concat(solver.Puzzle.Cells.Select((_, index) => (char)('A' + index % 26))));
        var grid = Below(stage.Default).OfType<GridView>().Single();
        using var surface = SKSurface.Create(new SKImageInfo((int)stage.PixelSize.X, (int)stage.PixelSize.Y));
        using var bare = new BareGrid(solver.Puzzle, grid.ToScreen.MapRect(SKRect.Create(grid.Size.X, grid.Size.Y)));
        stage.Draw(surface.Canvas);
        var (ours, plain) = Measure.MillisecondsOfBoth(Draw, () => bare.Draw(surface.Canvas), 1500);
        Child.Print(ours);
        Child.Print(plain);

        void Draw()
        {
            // There and back, which has all squares drawn anew, and none of the grid's neighbours.
            grid.Children[0].Opacity = 0;
            grid.Children[0].Opacity = 1;
            stage.DrawChanges(surface.Canvas);
        }
    }

    private static double ShareOf(Stage stage, long pixels) => 100.0 * pixels / (stage.PixelSize.X * stage.PixelSize.Y);

    public static IEnumerable<Node> Below(Node node) => node.Children.SelectMany(Below).Prepend(node);
}
