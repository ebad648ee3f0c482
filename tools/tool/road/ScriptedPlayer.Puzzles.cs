using System.Globalization;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tools.Road;

// From home to a puzzle, and back.
public sealed partial class ScriptedPlayer
{
    /// <summary>The puzzle that he has opened last.</summary>
    public DiaryPage Page => page!;

    private bool IsBeforePlay => Sight.Board is not null && (Sight.Offers("Play") || Sight.Offers("Review"));

    /// <summary>Opens one of today's puzzles as far as its pop-up, and compares it with his diary.</summary>
    public void Open(ShowPuzzleGridType size)
    {
        string? button = null;
        Until("today's card", () => (button = Array.Find(
            Sight.Buttons, name => name.StartsWith($"{size}: ", StringComparison.OrdinalIgnoreCase))) is not null);
        Doing?.Invoke(Step.Open);
        Click(button!);
        Until("the pop-up before the puzzle", () => IsBeforePlay);
        ReadPuzzle(size);
    }

    /// <summary>Presses "Play", or "Replay" if it is solved, and waits for the timer.</summary>
    public void Play()
    {
        var isReplay = Page.IsSolved;
        var hasPrice = Sight.Price is not null;
        if (hasPrice)
            Page.AskFor(isReplay);
        var before = isReplay ? 0 : Board.Seconds;
        Doing?.Invoke(isReplay ? Step.Replay : Step.Play);
        Click(isReplay ? "Replay" : "Play");
        if (isReplay)
        {
            Until("the empty grid", () => !IsGridFull && (Board.Seconds > 0 || Sight.Buttons is ["Play"]));
            if (Board.Seconds == 0)
                Click("Play");
        }
        Until("the timer", () => Board.Seconds > before || Board.IsCelebrating);
        if (!isReplay)
            Page.NoteAdmission(hasPrice);
    }

    /// <summary>Goes home from the pop-up, or from the middle of the puzzle.</summary>
    public void Leave()
    {
        if (IsBeforePlay)
        {
            Click("Close");
        }
        else
        {
            Until("a quiet board", () => Sight.Board is { IsReady: true });
            Doing?.Invoke(Step.Leave);
            ClickOrPress("Back", "Escape");
            Until("the question whether to leave", () => Sight.Offers("Leave"));
            if (IsSaving)
                Page.NoteSave();
            ClickOrPress("Leave", "Return");
        }
        ComeHome();
    }

    /// <summary>Goes from the solved grid over the result to home.</summary>
    public void SeeResult()
    {
        Until("the celebration", () => Sight.Board is { IsCelebrating: true } || Sight.Offers("Next"));
        var seconds = Sight.Board!.Seconds;
        // The first keys count as the last ones of somebody who still plays.
        for (var start = DateTime.UtcNow; Sight.Board is { IsCelebrating: true } && DateTime.UtcNow - start < Patience;)
        {
            Do("key", "F1");
            Rest(TimeSpan.FromMilliseconds(50));
        }
        var stars = PlayerStatsManager.GetStarCount(seconds, Page.Date.Size);
        Until($"{stars} stars and the time of {seconds} s", () => Sight.Offers("Next") && Sight.Stars == stars
            && Sight.Texts.Count(TimeUtils.FormatElapsedSeconds(seconds).Equals) > 1);
        Doing?.Invoke(Step.Next);
        Click("Next");
        ComeHome();
    }

    /// <summary>Home has to show today's date in its colour and what is solved, and the server's books have to agree
    /// with the diary.</summary>
    public void CheckHome()
    {
        Until($"the puzzles of {machine.Today:yyyy-MM-dd} in their colour", () => IsHome
            && Sight.Texts.Any(text => text.Contains(DailyPuzzleAgent.FormatDate(machine.Today)))
            && Sight.DayColor == (uint)WeekDayHelper.GetKind((int)machine.Today.DayOfWeek).Palette.Ground);
        foreach (var known in Diary.Pages.Where(each => each.Date.Real == machine.Today && each.IsBegun))
        {
            var button = $"{known.Date.Size}: {(known.IsSolved ? "Replay" : "Resume")}";
            Until($"\"{button}\"", () => Sight.Buttons.Contains(button, StringComparer.OrdinalIgnoreCase));
        }
        using var books = new ServerBooks(machine);
        List<string> differences = [];
        try
        {
            Until("the server's books", () =>
                IsHome && (differences = books.FindDifferences(Diary, Sight.Coins)) is []);
        }
        catch (RoadFailure) when (differences is not [])
        {
            throw new RoadFailure(string.Join(" ", differences));
        }
    }

    private void ComeHome()
    {
        Until("home", () => IsHome && Sight.Board is null);
        page = null;
    }

    private void ClickOrPress(string button, string key)
    {
        if (random.Next(2) == 0)
            Click(button);
        else
            Do("key", key);
    }

    /// <summary>The pop-up says which puzzle it is: the day may have changed under his click.</summary>
    private void ReadPuzzle(ShowPuzzleGridType wanted)
    {
        var size = Sight.Says("Mini Puzzle") ? ShowPuzzleGridType.mini
            : Sight.Says("Midi Puzzle") ? ShowPuzzleGridType.midi
            : ShowPuzzleGridType.regular;
        RoadFailure.Unless(size == wanted, $"The {size} has opened in place of the {wanted}.");
        var date = Sight.Texts.Select(static text => DateTime.TryParseExact(
            text.Split(" by ")[0], "MMMM d, yyyy", CultureInfo.InvariantCulture, default, out var day) ? day : default)
            .Last(static day => day != default);
        page = Diary[new DailyDate(date, size)];
        page.Compare(Sight.Board!, isSolved: Sight.Offers("Review"));
    }
}
