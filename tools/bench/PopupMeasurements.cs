/*
 * Plays a first mini in a real window and times the ways into and out of it, then measures two
 * parts on their own. Solve is the script: Begin opens the puzzle and waits for its timer, Finish
 * types the solution and watches the result page. DrawLevelUp then draws that page on a stage
 * without a window, and CountMany fills the game's own database, which is why it comes last.
 */
using System.Diagnostics;
using Engine;
using SkiaSharp;
using Tqv.Game.Managers;
using Tqv.UI.Views;
using Tqv.Utility;
using static Bench.MeasuredGame;

namespace Bench;

/// <summary>What a player waits for before and after a puzzle: a new one solves his first mini, in a window.</summary>
public static class PopupMeasurements
{
    private const int SolvedPuzzles = 5000;

    public static readonly Measurement Popups = new("popups", static () => PlayAsKnown(Solve));

    private static IEnumerable<Wait?> Solve(MeasuredGame game)
    {
        // Finish is an iterator, so its body starts only when the waits of Begin are over and the
        // puzzle is open.
        foreach (var wait in Begin(game).Concat(Finish(game)))
            yield return wait;
        DrawLevelUp();
        CountMany();
    }

    private static IEnumerable<Wait?> Begin(MeasuredGame game)
    {
        yield return game.UntilOffered(Card);
        game.Click(Card);
        yield return game.UntilOffered("Play");
        yield return Wait.Seconds(1);
        // The tuple is evaluated from left to right, so the search for the board is done before
        // the clock starts.
        var (board, start) = (game.Find<GameBoardView>()!, Stopwatch.GetTimestamp());
        game.Click("Play");
        yield return Wait.Until(() => board.canStartTimer);
        Child.Report(
            new("from \"Play\" to the running timer", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms"));
    }

    private static IEnumerable<Wait?> Finish(MeasuredGame game)
    {
        var solver = BoardMeasurements.Solver;
        // Types the solution of whichever cell is selected, once for each white cell, and so
        // relies on the solver moving the selection on after a letter.
        for (var left = solver.Puzzle.WhiteCellCount; left > 0; left--)
            solver.KeyboardLetter(solver.SelectedCell.Solution);
        yield return Wait.Seconds(3);
        var start = Stopwatch.GetTimestamp();
        game.Hands.Press("Space");
        yield return game.UntilDrawn(() => game.Find<PuzzlePostPlayView>() is not null);
        Child.Report(new("from the celebration's end to the result", game.MillisecondsSince(start), "ms"));

        yield return Wait.Seconds(2.5);
        var (frames, pixels) = (game.Frames, game.Stage.PixelsDrawn);
        yield return Wait.Seconds(5);
        // The average share of the window that one frame repaints: pixels worth two whole windows
        // in 100 frames make 200 / 100 = 2 %.
        var share = game.ShareOf(game.Stage.PixelsDrawn - pixels) / (game.Frames - frames);
        Child.Report(new("drawn in a frame of the level-up", share, "%"));
        frames = game.Frames;
        yield return Wait.Seconds(2);
        // With a limit of 0, a single frame drawn while nothing moves is already too many.
        Child.Report(new("frames in two seconds of rest", game.Frames - frames, "") { Limit = 0 });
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
        // Brings the page to 2.5 seconds after its opening without drawing, the same moment at
        // which Finish begins to count.
        for (var tick = 0; tick < 2.5 / Loop.SecondsPerTick; tick++)
            stage.Loop.Tick(Loop.SecondsPerTick);
        // Each run goes one tick further, so the 100 runs draw successive moments of the animation
        // and not one picture again and again.
        var frame = Measure.Milliseconds(() =>
        {
            stage.Loop.Tick(Loop.SecondsPerTick);
            stage.DrawChanges(surface.Canvas);
        }, 100);
        Child.Report(new("a frame of the level-up", frame, "ms") { Limit = Measure.Frame });
    }

    private static void CountMany()
    {
        var database = Game.LocalDatabaseManger;
        database.Reset();
        database.PuzzleDatabase.CreatePuzzles(
            Enumerable.Range(0, SolvedPuzzles).Select(static day => PuzzleMeasurements.Create(day, 15)));
        // One statement marks all the puzzles as completed, so that there are 5000 to count.
        database.TqvDatabase.Write(
            $"UPDATE puzzle SET completed_datetime_UTC = {TimeUtils.DateTimeString(TimeUtils.UTCNow)}");
        var time = Measure.Milliseconds(PlayerStatsManager.Initialize, 20);
        Child.Report(new($"the counts of {SolvedPuzzles} solved puzzles", time, "ms") { Limit = Measure.Frame });
    }
}
