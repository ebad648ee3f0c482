/*
 * Runs the board's animations as routines on the stage's loop. The public methods pass their cells
 * to Play with a sequence of steps, which moves letters of a Flight, shows cards or lets the grid
 * animate its own squares. Flights and cards share flyLetterParent, and started routines are kept
 * in animations, so that both can be ended early. A sequence may tell its AnimationEnd the moments
 * itself; Play releases it at the latest when the routine ends.
 */
using System.Numerics;
using Engine;
using Norvo.Core.JLogger;
using Norvo.UI;
using SkiaSharp;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Views;

// How revealed letters come into the grid. Every animation tells both moments of its AnimationEnd, also when it has
// nothing to show, when its letters had to land early, and when it fails.
public sealed partial class GameBoardView
{
    /// <summary>The unit in which the letters of a video's reward are laid out.</summary>
    private const float RewardUnit = 170;

    /// <summary>Where the letters of a rewarded Letter Blast gather, seen from the clue bar.</summary>
    private static readonly Vector2[] RewardOffsets =
    [
        new(0, 0), new(-1.3f, -0.6f), new(-0.6f, -0.5f), new(0.9f, 0.4f),
        new(0.5f, -0.7f), new(-0.8f, 0.3f), new(1.5f, 0), new(0.8f, -0.3f),
    ];

    /// <summary>
    /// LandLetters searches these children, so a flight has to be added here to be landed early.
    /// </summary>
    private readonly Node flyLetterParent = new() { Margins = default, IsDeaf = true };
    /// <summary>
    /// Finished routines stay in the list until the next one starts.
    /// </summary>
    private readonly List<Routine> animations = [];

    /// <summary>A mini's letters are twice as large, so they fly at half their size and grow when they land.</summary>
    private float FlyingScale => gridType == ShowPuzzleGridType.mini ? 0.5f : 1;

    private float PixelsPerUnit => screen.ToScreen.ScaleX;

    public void AnimateLetterBlast(
        IEnumerable<GridCell> changedCells, AnimationEnd end, bool isLetterBlastedFirstTime = false) =>
        Play(changedCells, end, cells => LetterBlast(cells, end, isLetterBlastedFirstTime));

    public void AnimateBulkReveal(IEnumerable<GridCell> changedCells, AnimationEnd end) =>
        Play(changedCells, end, cells => BulkReveal(cells, end));

    /// <param name="selectedCells">The word out of which the letters fly.</param>
    public void FrenzyAnimateLetterBlast(
        IEnumerable<GridCell> changedCells, IEnumerable<GridCell> selectedCells, AnimationEnd end) =>
        Play(changedCells, end, cells => Frenzy(cells, Grid.GetSelectedRectList(selectedCells), end));

    public void AnimateReveal(
        IEnumerable<GridCell> changedCells, bool rowEntry, AnimationEnd end, bool isWordRevealedFirstTime = false) =>
        Play(changedCells, end, cells =>
            Reveal(Grid.GetSelectedRectList(cells), rowEntry, end, isWordRevealedFirstTime, rest: 1));

    /// <summary>
    /// The boxes are those of the entry through the first cell, which exists because Play checks
    /// for it. They are revealed as a row even for a down entry; an entry without a row in the list
    /// gives an empty word.
    /// </summary>
    public void AnimateRevealListView(
        IEnumerable<GridCell> changedCells, bool rowEntry, AnimationEnd end, bool isWordRevealedFirstTime = false) =>
        Play(changedCells, end, cells => Reveal(
            listView[cells[0].GetEntry(rowEntry ? GridDirection.Across : GridDirection.Down)]?.Boxes ?? [],
            rowEntry: true, end, isWordRevealedFirstTime, rest: 0));

    /// <summary>
    /// Nobody waits for this one, so it gets an end of its own.
    /// </summary>
    public void AnimateWordFound(GridEntry gridEntry) => Play(Grid.AnimateWordFound(gridEntry), new());

    public void AnimateNextSelection(IEnumerable<GridCell> cells, AnimationEnd end) =>
        Play(cells, end, Grid.AnimateNextSelection);

    /// <summary>What a video has paid for: a Letter Blast, or the word of these cells.</summary>
    public void AnimateW2EPowerup(
        bool isLetterBlast, IEnumerable<GridCell> changedCells, AnimationEnd end, bool isAcross = true) =>
        Play(changedCells, end, cells => isLetterBlast ? RewardBlast(cells, end) : RewardWord(cells, isAcross));

    /// <summary>A card names the power-up for a moment.</summary>
    public void AnimateFirstPowerUpUse(WeeklyChallengeInventoryItem item, AnimationEnd? end = null) =>
        Play(Introduce(item), end ?? new());

    // later: AnimateCollectibleEarned, with CollectibleAnimation.AnimateCollectible

    private static void Sound(string id) => SoundManager.Instance?.Play(id);

    /// <summary>
    /// Goes from the last square to the first: in a word of 5 the first one pulses after 0.4
    /// seconds.
    /// </summary>
    private static IEnumerable<Wait?> Pulse(IEnumerable<GridCellView> word)
    {
        foreach (var square in word.Reverse())
        {
            square.Pulse();
            yield return Wait.Seconds(0.1);
        }
    }

    /// <summary>
    /// Starts from the node's present opacity, so a caller sets the first value beforehand, as
    /// BulkReveal does with 0.1.
    /// </summary>
    private void Fade(Node node, float to, double seconds) =>
        Stage!.Loop.Tweens.Run(node, node.Opacity, to, seconds, opacity => node.Opacity = opacity);

    private void Play(IEnumerable<GridCell> cells, AnimationEnd end, Func<GridCell[], IEnumerable<Wait?>> steps)
    {
        // The array evaluates the sequence once, so the steps can walk it repeatedly. Without
        // cells or a stage nothing is drawn, but the end is still released, or the caller would
        // wait forever.
        if (cells.ToArray() is { Length: > 0 } all && Stage is not null)
            Play(steps(all), end);
        else
            end.Release();
    }

    private void Play(IEnumerable<Wait?> steps, AnimationEnd end)
    {
        animations.RemoveAll(static each => !each.IsRunning);
        // This release serves sequences that don't release themselves, such as BulkReveal and
        // RewardWord. After an earlier one, as in LetterBlast, it changes nothing, since an end
        // calls each action once.
        animations.Add(Stage!.Loop.Routines.Start(steps.GetEnumerator(), this, error =>
        {
            if (error is not null)
            {
                Log<GameBoardView>.Error(error, "An animation of the board failed.");
                // The failed routine's flight isn't known here, so all that are in the layer land.
                LandLetters();
            }
            end.Release();
        }));
    }

    /// <summary>For a grid that disappears or takes another place.</summary>
    private void LandLetters()
    {
        // The copy allows Land to change the children during the walk. Cards aren't flights and
        // stay.
        foreach (var flight in flyLetterParent.Children.OfType<Flight>().ToArray())
            flight.Land();
    }

    private void StopAnimations()
    {
        // Routines stop first, so that no later step moves letters that have landed.
        animations.ForEach(static each => each.Stop());
        LandLetters();
    }

    /// <summary>
    /// Squares are emptied so that a letter isn't seen in its cell while it still flies there.
    /// RewardWord passes false and leaves them as they are.
    /// </summary>
    private Flight BeginFlight(GridCell[] cells, bool emptiesSquares = true)
    {
        var flight = new Flight(Grid, cells);
        flyLetterParent.Add(flight);
        if (emptiesSquares)
            Grid.ResetCellResponse(cells);
        return flight;
    }

    /// <summary>
    /// The caller keeps the card and has to destroy it when its steps are over.
    /// </summary>
    private T OverGrid<T>(T card) where T : Node
    {
        flyLetterParent.Add(card);
        card.Position = Grid.Center;
        return card;
    }

    /// <summary>
    /// With 7 letters the starts take 0.7 seconds, the letters land at 1.25 and the player goes on
    /// at 1.55.
    /// </summary>
    private IEnumerable<Wait?> LetterBlast(GridCell[] cells, AnimationEnd end, bool isFirstUse)
    {
        var flight = BeginFlight(cells);
        foreach (var cell in flight.WhileFlying)
        {
            var letter = flight.AddLetter(cell, tabs.LetterBlast.Center, FlyingScale, Colors.Sun);
            flight.Move(letter, Grid.GetCellPosition(cell), 0.2, arrived: () => letter.Ground = SKColors.Transparent);
            Grid.AnimateCell(cell, 0.2, true, 0);
            Sound("10-letters");
            yield return Wait.Seconds(0.1);
            // The letter is halfway through its flight of 0.2 seconds when it begins to swell,
            // just before the next one starts.
            flight.Grow(letter, 1.4f * FlyingScale, 0.1);
        }
        yield return Wait.Seconds(0.25);
        // In a mini the letters grow from 0.7 to 1 here; elsewhere they shrink from 1.4 to 1.
        flight.GrowAll(1, 0.3);
        foreach (var cell in cells)
            Grid.AnimateCell(cell, 0.8, false, 0.3);
        yield return Wait.Seconds(0.3);
        flight.Land();
        end.Land();
        yield return Wait.Seconds(0.3);
        end.Release();
        // The player has been released by now, so the card that may follow doesn't hold him up.
        yield return Wait.Seconds(0.5);
        if (isFirstUse)
            AnimateFirstPowerUpUse(WeeklyChallengeInventoryItem.HintLetterBlast);
    }

    /// <summary>
    /// The letters don't travel: each fades in and swells over its own cell.
    /// </summary>
    private IEnumerable<Wait?> BulkReveal(GridCell[] cells, AnimationEnd end)
    {
        var flight = BeginFlight(cells);
        foreach (var (index, cell) in flight.WhileFlying.Index())
        {
            var letter = flight.AddLetter(cell, Grid.GetCellPosition(cell), FlyingScale);
            letter.Opacity = 0.1f;
            Fade(letter, 1, 0.03);
            flight.Grow(letter, 1.5f * FlyingScale, 0.1);
            // Letters 0, 4, 8 and so on sound, so 12 letters give 3 sounds.
            if (index % 4 == 0)
                Sound("10-letters");
            yield return null;
        }
        yield return Wait.Seconds(gridType == ShowPuzzleGridType.mini ? 0.7 : 0.3);
        flight.GrowAll(1, 0.1);
        yield return Wait.Seconds(0.3);
        flight.Land();
        end.Land();
        // The release comes from Play when the routine ends, thus 1.5 seconds after the landing.
        yield return Wait.Seconds(1.5);
    }

    private IEnumerable<Wait?> Frenzy(GridCell[] cells, List<GridCellView> word, AnimationEnd end)
    {
        var flight = BeginFlight(cells);
        word.ForEach(static square => square.SetFrenzyBg(true));
        // A routine of its own, so the letters start while the word still pulses.
        Play(Pulse(word), new());
        Sound("Frenzy-Blast");
        foreach (var cell in flight.WhileFlying)
        {
            // Each letter leaves a random square of the word, or the middle of the grid if the
            // word is empty.
            var source = word.Count > 0 ? word[Random.Shared.Next(word.Count)] : (Node)Grid;
            var letter = flight.AddLetter(cell, source.Center, 0.5f, GridCellView.FrenzyBgColor);
            flight.Grow(letter, 1.1f, 0.3);
            // On arrival the flying letter hides and its square shows the response instead, cell
            // by cell, without waiting for the whole flight.
            flight.Move(letter, Grid.GetCellPosition(cell), 0.85, Curves.EaseInOutQuart, () =>
            {
                letter.Active = false;
                Grid.ShowCellResponse([cell]);
            });
            yield return Wait.Seconds(0.1);
        }
        flight.GrowAll(0.8f, 0.3);
        yield return Wait.Seconds(0.3);
        word.ForEach(static square => square.SetFrenzyBg(false));
        end.Land();
        yield return Wait.Seconds(0.3);
        end.Release();
        yield return Wait.Seconds(0.5);
        // Comes last because letters may still be under way at the release: the last one arrives
        // 0.85 seconds after its start, the release comes after 0.7 and this after 1.2.
        flight.Land();
    }

    /// <param name="rest">Seconds from the last letter until the player may go on.</param>
    private IEnumerable<Wait?> Reveal(
        IReadOnlyList<GridCellView> word, bool rowEntry, AnimationEnd end, bool isFirstUse, double rest)
    {
        Sound("word-formed");
        // The squares themselves show the letters here, so there is no flight to land.
        foreach (var wait in GridView.AnimateReveal(word, rowEntry))
            yield return wait;
        // The card runs as a routine of its own and doesn't lengthen the player's wait.
        if (isFirstUse)
            AnimateFirstPowerUpUse(WeeklyChallengeInventoryItem.HintRevealWord);
        end.Land();
        // With a rest of 0 the routine ends here, and Play releases right after the landing.
        if (rest > 0)
            yield return Wait.Seconds(rest);
    }

    private IEnumerable<Wait?> Introduce(WeeklyChallengeInventoryItem item)
    {
        var card = OverGrid(new CollectibleAnimation());
        // The card hands out an enumerator, which is stepped by hand; using disposes of it also
        // when this sequence is disposed of halfway.
        using var steps = card.AnimatePowerUp(
            RewardSpriteHelper.GetRewardImage(item), RewardSpriteHelper.GetRewardName(item, isSingular: true));
        while (steps.MoveNext())
            yield return steps.Current;
        card.Destroy();
    }

    private W2EPowerupUnlock ShowUnlock(PowerUpTab tab)
    {
        var banner = OverGrid(new W2EPowerupUnlock());
        banner.Initialize(tab.Icon, RewardSpriteHelper.GetRewardName(tab.PowerUp.Item, isSingular: true));
        return banner;
    }

    /// <summary>
    /// The offset counts in reward units: 1.5 to the right at 2 pixels per unit is 1.5 * 170 * 2 =
    /// 510 pixels.
    /// </summary>
    private Vector2 BesideClueBar(Vector2 offset) => clueBar.Center + offset * RewardUnit * PixelsPerUnit;

    /// <summary>The squares of a reward drop into their cells.</summary>
    private void Drop(Flight flight, double growSeconds)
    {
        // Pairs by position, so the squares must have been added in the order of the cells.
        foreach (var (square, cell) in flight.Children.Zip(flight.Cells))
        {
            // Scales the square to the width of a grid box: one of 170 over a box of 85 would get
            // 0.5.
            flight.Grow(square, Grid.BoxSize / square.Size.X, growSeconds);
            flight.Move(square, Grid.GetCellPosition(cell), 0.3);
        }
    }

    private IEnumerable<Wait?> RewardBlast(GridCell[] cells, AnimationEnd end)
    {
        var banner = ShowUnlock(tabs.LetterBlast);
        yield return Wait.Seconds(2);
        var flight = BeginFlight(cells);
        // A random start varies the pattern, and the remainder wraps it: from 6 the letters take
        // places 6, 7, 0, 1. Up to 8 letters get places of their own.
        var first = Random.Shared.Next(RewardOffsets.Length);
        Sound("Frenzy-Blast");
        foreach (var (index, cell) in flight.WhileFlying.Index())
        {
            var square = flight.AddSquare($"{cell.Solution}", banner.Center);
            flight.Move(square, BesideClueBar(RewardOffsets[(first + index) % RewardOffsets.Length]), 0.6);
            // The upper bound is exclusive, so sizes run from 0.8 to 1.3.
            flight.Grow(square, Random.Shared.Next(8, 14) / 10f, 0.6);
            yield return Wait.Seconds(0.1);
        }
        yield return Wait.Seconds(1.5);
        banner.Destroy();
        Drop(flight, 0.3);
        foreach (var cell in cells)
            Grid.AnimateCell(cell, 0.1, true, 0.3);
        yield return Wait.Seconds(0.3);
        flight.Land();
        end.Land();
        yield return Wait.Seconds(0.4);
        foreach (var cell in cells)
            Grid.AnimateCell(cell, 0.1, false, 0);
    }

    private IEnumerable<Wait?> RewardWord(GridCell[] cells, bool isAcross)
    {
        var banner = ShowUnlock(tabs.RevealWord);
        yield return Wait.Seconds(2);
        var flight = BeginFlight(cells, emptiesSquares: false);
        // Switched off below with the same index, once the letters have been shown.
        HighlightClueBar(null, true, isAcross ? 0 : 1);
        // Longer words get smaller and closer squares, so that the row stays about 6 units wide:
        // 15 letters are spaced by 0.4, 20 by 0.3.
        var (scale, spacing) = cells.Length > 8 ? (0.7f, Math.Min(0.4f, 6f / cells.Length)) : (1, 0.6f);
        Sound("Frenzy-Blast");
        foreach (var (index, _) in flight.WhileFlying.Index())
        {
            var square = flight.AddSquare("", tabs.RevealWord.Center);
            // Centres the row on the clue bar: 5 letters spaced by 0.6 stand from -1.2 to 1.2.
            flight.Move(square, BesideClueBar(new(spacing * (index - (cells.Length - 1) / 2f), -1)), 0.6);
            flight.Grow(square, scale, 0.6);
            yield return Wait.Seconds(0.1);
        }
        yield return Wait.Seconds(2);
        // The squares fly blank and get their letters together, 2 seconds after the last start.
        foreach (var (square, cell) in flight.Children.Cast<FlyObject>().Zip(cells))
            square.SetText($"{cell.Solution}");
        yield return Wait.Seconds(0.4);
        banner.Destroy();
        HighlightClueBar(null, false, isAcross ? 0 : 1);
        Drop(flight, 0.1);
        yield return Wait.Seconds(0.6);
        // The drop takes 0.3 seconds and is over by now. Neither moment is told in this sequence,
        // so both follow from Play's release.
        flight.Land();
    }
}
