using System.Diagnostics;
using Engine;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.GameStates;
using Tqv.UI.Views;
using static Bench.MeasuredGame;
using static Tqv.Core.PuzzleManager;

namespace Bench;

/// <summary>What a player feels of the board: each size and shape is played in a game of its own.</summary>
public static class BoardMeasurements
{
    /// <summary>Today's card has none of this size.</summary>
    private const string Largest = "21x21";

    private const int Keys = 20;

    private static readonly string[] Sizes = ["Mini", "Midi", "Regular", Largest];

    public static readonly Measurement Board = new("board", static () =>
        from shape in new[] { "narrow", "wide" }
        from size in Sizes
        from figure in PlayAsKnown(Solve, size, shape)
        select figure.Of($"{size}, {shape}"));

    public static SolverPuzzleController Solver =>
        Game.GameStateManager.GetGameMode<GameStateBoard>()!.Controller!.PuzzleController;

    /// <summary>The regular puzzle in the window of a first start.</summary>
    public static Figure[] Usual() => PlayAsKnown(Solve, "Regular", "narrow");

    /// <summary>From the click on the card to a board that takes letters.</summary>
    public static IEnumerable<Wait?> Begin(MeasuredGame game)
    {
        yield return game.UntilOffered("Play");
        yield return Wait.Seconds(1);
        game.Click("Play");
        yield return Wait.Seconds(1.5);
    }

    private static IEnumerable<Wait?> Solve(MeasuredGame game)
    {
        yield return game.UntilOffered(Card);
        if (game.Words[1] == "wide")
            game.Hands.Resize(1280, 800);
        yield return Wait.Seconds(1);
        foreach (var wait in Open(game, game.Words[0]).Concat(Begin(game)).Concat(Type(game)).Concat(game.Rest()))
            yield return wait;
        Child.Report(new("memory", Environment.WorkingSet / 1e6, "MB") { Limit = 300 });
        DrawFullGrid(game);
    }

    /// <summary>The first puzzle of a run, which has to be fetched.</summary>
    private static IEnumerable<Wait?> Open(MeasuredGame game, string size)
    {
        var stored = size == Largest
            ? Game.LocalDatabaseManger.PuzzleDatabase.CreatePuzzles([PuzzleMeasurements.Create(0, 21)])[0]
            : (int?)null;
        var start = Stopwatch.GetTimestamp();
        if (stored is { } id)
            GameStateManager.StateGameBoard(id, ShowPuzzleOrigin.today, false, "home_page", false, default);
        else
            game.Click($"{size}: Play");
        yield return game.UntilDrawn(() => game.Find<GameBoardView>() is { IsLoaded: true });
        Child.Report(new("from the click on home", game.MillisecondsSince(start), "ms") { Limit = 500 });
    }

    /// <summary>Wrong letters, so that nothing is celebrated.</summary>
    private static IEnumerable<Wait?> Type(MeasuredGame game)
    {
        var (times, shares) = (new List<double>(), new List<double>());
        while (times.Count < Keys)
        {
            var square = Solver.SelectedCell;
            var letter = square.Response == "Q" ? "J" : "Q";
            var (pressed, before) = (0L, game.Stage.PixelsDrawn);
            // From another thread, as keys come: the loop sleeps until then.
            _ = Task.Delay(5).ContinueWith(_ =>
            {
                pressed = Stopwatch.GetTimestamp();
                game.Hands.Press(letter);
            });
            yield return game.UntilDrawn(() => square.Response == letter);
            times.Add(game.MillisecondsSince(pressed));
            shares.Add(game.ShareOf(game.Stage.PixelsDrawn - before));
            yield return Wait.Seconds(0.25);
        }
        Child.Report(new("the first key to its picture", times[0], "ms"));
        Child.Report(new("a key to its picture", Measure.Median(times), "ms") { Limit = Measure.Frame });
        Child.Report(new("drawn for a letter", Measure.Median(shares), "%"));
    }

    private static void DrawFullGrid(MeasuredGame game)
    {
        var puzzle = Solver.Puzzle;
        Solver.ReplaceGrid(string.Concat(puzzle.Cells.Select((_, index) => (char)('A' + index % 26))));
        var grid = game.Find<GridView>()!;
        using var surface = game.CreateSurface();
        using var bare = new BareGrid(puzzle, grid);
        game.Stage.Draw(surface.Canvas);
        var (ours, plain) = Measure.MillisecondsOfBoth(Draw, () => bare.Draw(surface.Canvas), 1500);
        Child.Report(new("a full grid, beside bare Skia", ours, "ms", plain) { Limit = 1.5 });

        void Draw()
        {
            // There and back, which has all squares drawn anew, and none of the grid's neighbours.
            grid.Children[0].Opacity = 0;
            grid.Children[0].Opacity = 1;
            game.Stage.DrawChanges(surface.Canvas);
        }
    }
}
