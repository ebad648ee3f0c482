using System.Diagnostics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tqv.Game.Core.Models;
using Tqv.Utility;

namespace Tools.Road;

/// <summary>Plays the real program in its window, finds things by what they say, and throws a
/// <see cref="RoadFailure"/> when it doesn't do what it promises. This file has the start, the end and the waiting.
/// </summary>
public sealed partial class ScriptedPlayer(Machine machine, Random random)
{
    /// <summary>A longer wait has no end. It is long because the machine may be busy.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(45);

    private const string Guest = "Play as guest";

    /// <summary>Those of this visit.</summary>
    private readonly HashSet<string> complaints = [];

    private int orders;
    private bool hasArrived;
    private bool hasRestarted;

    /// <summary>The button of a pop-up that he has clicked, as long as it is still there.</summary>
    private string? answered;

    /// <summary>The puzzle on the board.</summary>
    private DiaryPage? page;

    /// <summary>Raised right before the key or the click.</summary>
    public event Action<Step>? Doing;

    public Diary Diary { get; } = new();

    public Sight Sight { get; private set; } = Sight.Nothing;

    public bool HasReadComplaint => complaints.Count > 0;

    private GameProcess Game => machine.Game!;

    /// <summary>He relies on it even on a full disk, until the game has told him not to.</summary>
    private bool IsSaving => Diary.CanStore || !HasReadComplaint;

    private bool IsHome => Sight.Buttons.Any(static name => name.StartsWith("Mini: ", StringComparison.Ordinal));

    /// <summary>Starts the game and goes home, the first time as a guest.</summary>
    /// <param name="puzzle">Of any day: the game opens it by itself, and he goes on as far as its pop-up.</param>
    public void Start(DailyDate? puzzle = null)
    {
        machine.StartGame(puzzle is var (day, size) ? ["--open", $"{TimeUtils.DateString(day)}/{size}"] : []);
        (Sight, orders, page, answered, hasArrived) = (Sight.Nothing, 0, null, null, false);
        complaints.Clear();
        Doing?.Invoke(Step.Start);
        Func<bool> isThere = puzzle is null ? () => IsHome : () => IsBeforePlay;
        Until("the first screen", () => Sight.Offers(Guest) || isThere());
        if (Sight.Offers(Guest))
        {
            RoadFailure.Unless(Diary.Name is null, "A known player is asked to sign in.");
            Doing?.Invoke(Step.Enter);
            Click(Guest);
            Until("home", () => isThere() || (Sight.Offers(Guest) && HasReadComplaint));
            if (!isThere())
                throw new VisitEnded(complaints.Single());
        }
        (hasArrived, hasRestarted) = (true, false);
        if (puzzle is not null)
            ReadPuzzle(puzzle.Value.Size);
    }

    /// <summary>Closes the window, which saves all.</summary>
    public void Close()
    {
        Game.Order("close");
        var start = Stopwatch.GetTimestamp();
        while (!Game.IsOver)
        {
            RoadFailure.Unless(Stopwatch.GetElapsedTime(start) < Patience, "The game doesn't end.");
            Look();
        }
        if (Game.IsKilled)
            return;
        RoadFailure.Unless(Game.ExitCode == 0, $"The game ends with the code {Game.ExitCode}.");
        if (Diary.CanStore)
            foreach (var each in Diary.Pages.Where(each => each == page || each.WasCelebrated))
                each.NoteSave();
    }

    /// <summary>Looks on for so long.</summary>
    public void Rest(TimeSpan time)
    {
        var start = Stopwatch.GetTimestamp();
        Until("the end of a rest", () => Stopwatch.GetElapsedTime(start) >= time);
    }

    /// <summary>Meanwhile he answers the pop-ups that come by themselves.</summary>
    /// <exception cref="VisitEnded">The game was killed or restarted, or a complaint stands in his way.</exception>
    public void Until(string what, Func<bool> isThere)
    {
        var start = Stopwatch.GetTimestamp();
        while (Sight.Done < orders || !isThere())
        {
            if (Game.IsOver)
                throw Game.IsKilled
                    ? new VisitEnded("killed")
                    : new RoadFailure($"The game has died ({Game.ExitCode}).");
            if (hasArrived && hasRestarted)
                throw new VisitEnded("restarted");
            if (Stopwatch.GetElapsedTime(start) > Patience)
                throw new RoadFailure($"The player waits in vain for {what}. He sees {Sight}");
            if (Sight.Done == orders)
                AnswerPopUp();
            Look();
        }
    }

    private void AnswerPopUp()
    {
        if (Sight.Complaints is [var complaint, ..])
            throw new VisitEnded(complaint);
        if (Array.Find(["Keep going", "Use it", "Claim"], Sight.Offers) is not { } answer || answer == answered)
            return;
        if (answer == "Claim")
            Diary.GiftCoins += Sight.Texts.Sum(
                static text =>
                    text.Split(' ') is [var count, "Coins"] && int.TryParse(count, out var coins) ? coins : 0);
        Order("click", answered = answer);
    }

    /// <summary>Takes in the next sight, if one comes soon.</summary>
    private void Look()
    {
        if (Game.ReadLine(TimeSpan.FromMilliseconds(10)) is not { } line)
            return;
        RoadFailure.Unless(!line.StartsWith(PlayedGame.Crash, StringComparison.Ordinal), line);
        if (line == PlayedGame.Restart)
        {
            (page, hasRestarted) = (null, true);
            return;
        }
        try
        {
            Sight = JsonSerializer.Deserialize(line, SightJson.Default.Sight)!;
        }
        catch (JsonException) when (Game.IsKilled)
        {
            return; // Half a line.
        }
        if (answered is not null && !Sight.Offers(answered))
            answered = null;
        if (Array.Find(Sight.Texts, static text => Regex.IsMatch(text, @"^Player\d+$")) is { } name)
            RoadFailure.Unless(name == (Diary.Name ??= name), $"{Diary.Name} has become {name}.");
        complaints.UnionWith([.. Sight.Complaints, .. Sight.Warnings]);
        if (complaints.Count > (Diary.IsTroubled ? 1 : 0))
            throw new RoadFailure($"The player has to read: {string.Join(" And: ", complaints)}");
        if (Sight.Board is { } board)
            page?.Note(board, IsSaving);
    }

    private void Order(string verb, string what = "")
    {
        orders++;
        Game.Order(verb, what);
    }

    /// <summary>Returns when the game has taken it in.</summary>
    private void Do(string verb, string what = "")
    {
        Order(verb, what);
        Until($"{verb} {what}", static () => true);
    }

    /// <summary>Once: a button that can be seen has to answer.</summary>
    private void Click(string button)
    {
        Until($"the button \"{button}\"", () => Sight.Offers(button));
        Do("click", button);
    }
}
