using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Core;
using Tqv.GameStates;
using Tqv.UI.Views;

namespace Bench;

/// <summary>What a player feels of home: each figure comes from a process that plays in a window.</summary>
public static class HomeMeasurements
{
    /// <summary>Has this program be that process.</summary>
    public const string ChildWord = "--home";

    private const string StayWord = "stay";
    private const int Starts = 5;
    private const int RestSeconds = 10;

    /// <summary>.NET compiles anew what was called thirty times, and much at rest is called once a second.</summary>
    private const int SettleSeconds = 45;

    public static readonly Measurement Home = new("home", Run);

    private static TqvGame Game => GameMvt.Instance;

    /// <param name="words">The data folder; with the word for it the game stays open for more figures.</param>
    public static int RunChild(string[] words) => GameMeasurements.Play(
        words[0], new(null, null, 540, 960), application => application.Loop.Routines.Start(Play(application, words)));

    private static IEnumerable<Figure> Run()
    {
        var starts = Enumerable.Range(0, Starts).Select(static _ => Measure.InFolder(
            static place => Child.Start(ChildWord, place).Concat(Child.Start(ChildWord, place)).ToArray())).ToArray();
        if (starts.Any(static each => each.Length < 2)
            || Measure.InFolder(static place => Child.Start(ChildWord, place, StayWord))
                is not [_, var visit, var core, var over, var alone])
            yield break;
        foreach (var (place, name) in new[] { "first", "second" }.Index())
            yield return new(
                $"{name} start, to a card that reacts", Measure.Median([.. starts.Select(each => each[place])]), "ms");
        yield return new($"one visit with {PullMeasurement.Solved} solved puzzles", visit, "ms");
        yield return new("left alone, of one core", core, "%");
        yield return new("the whole board over home, beside alone", over, "ms", alone);
    }

    private static IEnumerator<Wait?> Play(Application application, string[] words)
    {
        var stage = application.Stage;
        try
        {
            Button(stage, "Play as guest")?.Button.OnPointerUpEvent.Invoke();
            yield return Wait.Until(() => Button(stage, "Play") is not null);
            Child.Print(Child.MillisecondsSinceStart);
            if (!words.Contains(StayWord))
                yield break;

            PullMeasurement.SolvePuzzles(Path.Combine(words[0], "backend", "backend.db"), Game.PlayerId);
            yield return Game.PuzzleManager.PuzzleSyncManager.SyncPuzzlesAsync();
            var home = Game.GameStateManager.GetGameMode<GameStateHome>()!;
            Child.Print(Measure.Milliseconds(() =>
            {
                home.OnActivate(null);
                stage.Settle();
            }));

            yield return Wait.Seconds(SettleSeconds);
            var before = WindowMeasurements.ProcessorSeconds();
            yield return Wait.Seconds(RestSeconds);
            Child.Print((WindowMeasurements.ProcessorSeconds() - before) / RestSeconds * 100);

            stage.Keyboard.Press(new(Key.Enter));
            yield return Wait.Until(() => Game.GameStateManager.IsCovered(home));
            yield return Wait.Seconds(1);
            if (Game.GameStateManager.IsPopUpActive())
                stage.Keyboard.Press(new(Key.Enter));
            yield return Wait.Seconds(1);
            DrawBoard(stage);
        }
        finally
        {
            application.Close();
        }
    }

    private static void DrawBoard(Stage stage)
    {
        var home = BoardMeasurements.Below(stage.Default).OfType<HomeView>().Single();
        using var surface = SKSurface.Create(new SKImageInfo((int)stage.PixelSize.X, (int)stage.PixelSize.Y));
        var (over, alone) = Measure.MillisecondsOfBoth(() => Draw(hasHome: true), () => Draw(hasHome: false), 100);
        Child.Print(over);
        Child.Print(alone);

        void Draw(bool hasHome)
        {
            home.Active = hasHome;
            stage.Draw(surface.Canvas);
        }
    }

    private static ActionButton? Button(Stage stage, string caption) => BoardMeasurements.Below(stage.Default)
        .OfType<ActionButton>().FirstOrDefault(button => button.IsVisible && button.Caption == caption);
}
