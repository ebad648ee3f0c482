/*
 * Measures home at rest, the cost of one visit to it, and what it adds to the drawing of a board
 * that lies over it. The last two share one game in Visit, where the order matters: the visit is
 * timed while home is in front, and only then is a puzzle opened.
 */
using Engine;
using Tqv.GameStates;
using Tqv.UI.Views;
using static Bench.MeasuredGame;

namespace Bench;

/// <summary>What home costs once the player is there.</summary>
public static class HomeMeasurements
{
    public static readonly Measurement Home = new("home", static () => [.. AtRest(), .. PlayAsKnown(Visit)]);

    public static Figure[] AtRest() => PlayAsKnown(Stay);

    private static IEnumerable<Wait?> Stay(MeasuredGame game) => game.GoHome().Concat(game.Rest());

    private static IEnumerable<Wait?> Visit(MeasuredGame game)
    {
        yield return game.UntilOffered(Card);
        // Fetched while home is in front and kept, because Draw switches this same view on and off
        // later.
        var view = game.Find<HomeView>()!;
        PullMeasurement.SolvePuzzles(game.Application.Folder!.Path, Game.PlayerId);
        yield return Game.PuzzleManager.PuzzleSyncManager.SyncPuzzlesAsync();
        var home = Game.GameStateManager.GetGameMode<GameStateHome>()!;
        var visit = Measure.Milliseconds(() =>
        {
            home.OnActivate(null);
            // Settling belongs to the timed action, so that work which activation leaves to the
            // stage counts as well.
            game.Stage.Settle();
        });
        Child.Report(
            new($"one visit with {PullMeasurement.Solved} solved puzzles", visit, "ms") { Limit = Measure.Frame });

        yield return game.UntilOffered("Regular: Play");
        game.Click("Regular: Play");
        foreach (var wait in BoardMeasurements.Begin(game))
            yield return wait;
        using var surface = game.CreateSurface();
        var (over, alone) = Measure.MillisecondsOfBoth(() => Draw(hasHome: true), () => Draw(hasHome: false), 100);
        Child.Report(new("the whole board over home, beside alone", over, "ms", alone));

        void Draw(bool hasHome)
        {
            view.Active = hasHome;
            game.Stage.Draw(surface.Canvas);
        }
    }
}
