using System.Diagnostics;
using Engine;
using SkiaSharp;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Bench;

/// <summary>What a player waits for before and after a puzzle: a new one solves his first mini, in a window.</summary>
public static class PopupMeasurements
{
    /// <summary>Has this program be that game.</summary>
    public const string ChildWord = "--popups";

    private const int SolvedPuzzles = 5000;

    private static readonly (string Name, string Unit)[] Figures =
    [
        ("from \"Play\" to the running timer", "ms"),
        ("from the celebration's end to the result", "ms"),
        ("drawn in a frame of the level-up, of the window", "%"),
        ("frames in two seconds of rest", ""),
        ("a frame of the level-up", "ms"),
        ($"the counts of {SolvedPuzzles} solved puzzles", "ms"),
    ];

    public static readonly Measurement Popups = new("popups", static () => Measure.InFolder(static place =>
    {
        _ = Child.Start(SignInMeasurements.ChildWord, place);
        var values = Child.Start(ChildWord, place);
        return Figures.Zip(values, static (each, value) => new Figure(each.Name, value, each.Unit));
    }));

    private static TqvGame Game => GameMvt.Instance;

    private static SolverPuzzleController Solver =>
        Game.GameStateManager.GetGameMode<GameStateBoard>()!.Controller!.PuzzleController;

    /// <param name="words">The data folder.</param>
    public static int RunChild(string[] words) => GameMeasurements.Play(
        words[0], new(null, null, 540, 960), application => application.Loop.Routines.Start(Play(application)));

    private static IEnumerator<Wait?> Play(Application application)
    {
        try
        {
            yield return Game.GameLoadingManager.GetTask(GameLoadingStep.UserDataSyncCompleted);
            foreach (var wait in Begin(application.Stage).Concat(Solve(application)))
                yield return wait;
            DrawLevelUp();
            CountMany();
        }
        finally
        {
            application.Close();
        }
    }

    private static IEnumerable<Wait?> Begin(Stage stage)
    {
        Game.DailyPuzzleOpener.Open(
            new(Game.PuzzleManager.DailyPuzzleAgent.LatestDateAvailable, ShowPuzzleGridType.mini),
            ShowPuzzleOrigin.today, "home_page");
        yield return Wait.Until(Game.GameStateManager.Current<GameStatePuzzlePrePlay>);
        yield return Wait.Seconds(1);
        var start = Stopwatch.GetTimestamp();
        stage.Keyboard.Press(new(Key.Enter));
        var board = Find<GameBoardView>(stage.Default)!;
        yield return Wait.Until(() => board.canStartTimer);
        Child.Print(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }

    private static IEnumerable<Wait?> Solve(Application application)
    {
        var stage = application.Stage;
        for (var left = Solver.Puzzle.WhiteCellCount; left > 0; left--)
            Solver.KeyboardLetter(Solver.SelectedCell.Solution);
        yield return Wait.Seconds(3);
        var (start, frames) = (Stopwatch.GetTimestamp(), 0);
        stage.Keyboard.Press(new(Key.Space));
        yield return Wait.Until(() => Find<PuzzlePostPlayView>(stage.Overlay) is not null);
        application.FrameDrawn = () => frames++;
        yield return Wait.Until(() => frames > 0);
        Child.Print(Stopwatch.GetElapsedTime(start).TotalMilliseconds);

        yield return Wait.Seconds(2.5);
        var before = (Frames: frames, Pixels: stage.PixelsDrawn);
        yield return Wait.Seconds(5);
        var pixelsOfAFrame = (double)(stage.PixelsDrawn - before.Pixels) / (frames - before.Frames);
        Child.Print(100 * pixelsOfAFrame / (stage.PixelSize.X * stage.PixelSize.Y));
        frames = 0;
        yield return Wait.Seconds(2);
        Child.Print(frames);
    }

    /// <summary>The middle one of its frames, without a graphics card.</summary>
    private static void DrawLevelUp()
    {
        var stage = new Stage(new(), new(540, 960));
        var view = new PuzzlePostPlayView { Active = false };
        stage.Overlay.Add(view);
        view.Initialize(new(new(new(DateTime.Today, default), "Ada"), 487, new(13, 0.1f, 0.9f)));
        view.Open(null);
        using var surface = SKSurface.Create(new SKImageInfo(540, 960));
        for (var tick = 0; tick < 2.5 / Loop.SecondsPerTick; tick++)
            stage.Loop.Tick(Loop.SecondsPerTick);
        Child.Print(Measure.Milliseconds(() =>
        {
            stage.Loop.Tick(Loop.SecondsPerTick);
            stage.DrawChanges(surface.Canvas);
        }, 100));
    }

    private static void CountMany()
    {
        var database = Game.LocalDatabaseManger;
        database.Reset();
        database.PuzzleDatabase.CreatePuzzles(
            Enumerable.Range(0, SolvedPuzzles).Select(static day => PuzzleMeasurements.Create(day, 15)));
        database.TqvDatabase.Write(
            $"UPDATE puzzle SET completed_datetime_UTC = {TimeUtils.DateTimeString(TimeUtils.UTCNow)}");
        Child.Print(Measure.Milliseconds(PlayerStatsManager.Initialize, 20));
    }

    private static T? Find<T>(Node node) where T : Node => node is T { IsVisible: true } found
        ? found
        : node.Children.Select(Find<T>).FirstOrDefault(each => each is not null);
}
