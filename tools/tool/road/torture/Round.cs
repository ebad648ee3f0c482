using System.Collections.Concurrent;
using System.Threading;
using Tqv.Game.Core.Models;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tools.Road;

/// <summary>One player, one puzzle, one fault. The seed decides the day, the puzzle, the fault, and the step of the
/// player after which it strikes.</summary>
public sealed class Round : IDisposable
{
    private readonly Fault fault;
    private readonly ScriptedPlayer player;
    private readonly ShowPuzzleGridType size;
    private readonly bool isReturning;
    private readonly bool isOfYesterday;
    private readonly Step step;
    private readonly TimeSpan delay;
    private readonly Aftermath aftermath;
    private readonly ConcurrentQueue<string> story = new();

    /// <summary>So many such steps pass before the one after which it strikes.</summary>
    private int stepsToSpare;

    private DiaryPage? earlier;
    private Task? strike;
    private string? cutFile;
    private SmallDisk? disk;

    /// <param name="only">Null lets the seed choose.</param>
    public Round(string folder, int seed, Fault? only)
    {
        Random = new(seed);
        Machine = new(folder, RoadCommands.DrawTime(Random)) { Speed = 4 };
        player = new(Machine, new(Random.Next())) { Whims = 3 };
        var drawn = Draw(Fault.All);
        fault = only ?? drawn;
        size = Draw(ShowPuzzleGridType.mini, ShowPuzzleGridType.mini, Draw(Enum.GetValues<ShowPuzzleGridType>()));
        player.Pace = TimeSpan.FromMilliseconds(size switch
        {
            ShowPuzzleGridType.mini => 40, ShowPuzzleGridType.midi => 10, _ => 0,
        });
        step = Draw([.. Enum.GetValues<Step>(), Step.Type, Step.Type, Step.PowerUp, Step.LastLetter]);
        stepsToSpare = step == Step.Type ? Random.Next(size == ShowPuzzleGridType.regular ? 100 : 15) : 0;
        // Most happens in the first milliseconds after a key, but a start takes longer.
        delay = TimeSpan.FromMilliseconds(step == Step.Start ? Random.Next(900) : Math.Pow(700, Random.NextDouble()));
        isReturning = step != Step.Enter && Random.Next(2) == 0;
        isOfYesterday = step != Step.Open && Random.Next(step == Step.Play ? 2 : 6) == 0;
        aftermath = Draw(Enum.GetValues<Aftermath>());
        Tell($"{fault.Name} {delay.TotalMilliseconds:0} ms after {step}");
        Tell($"{(isReturning ? "returning" : "new")} player, {(isOfYesterday ? "yesterday's " : "")}{size}");
        if (fault.Mend is not null)
            Tell($"{aftermath}");
    }

    /// <summary>How long a fault lasts that doesn't pass at once.</summary>
    private enum Aftermath { MendedInPlay, MendedAfterVisit, MendedAfterNextVisit }

    public Machine Machine { get; }

    public Random Random { get; }

    public TimeSpan ClockError { get; set; }

    private Diary Diary => player.Diary;

    public void Play()
    {
        fault.Prepare?.Invoke(this);
        if (isReturning)
            PlayEarlierVisit();
        PlayTroubledVisit();
        if (fault.Mend is not null && aftermath == Aftermath.MendedAfterNextVisit)
            PlayVisitInTrouble();
        if (aftermath != Aftermath.MendedInPlay)
            fault.Mend?.Invoke(this);
        LeaveSmallDisk();
        Diary.IsTroubled = false;
        if (cutFile is "backend.db" or "backend.db-wal")
            ForgiveServer();
        PlayLastVisit();
        Machine.RunTool("player", "check");
    }

    /// <summary>Adds to what is said of this round.</summary>
    public void Tell(string detail) => story.Enqueue(detail);

    /// <summary>From a minute to a year.</summary>
    public TimeSpan DrawSpan() => TimeSpan.FromMinutes(Math.Pow(365 * 24 * 60, Random.NextDouble()));

    /// <summary>As a power cut may leave it. The databases are drawn more often than the rest.</summary>
    public void CutFile()
    {
        var files = new DirectoryInfo(Machine.Data).GetFiles("*", SearchOption.AllDirectories)
            .Where(static file => file.Length > 0)
            .OrderBy(static file => file.FullName, StringComparer.Ordinal).ToArray();
        if (files is [])
            return;
        var victim = Draw([.. files, .. files.Where(static file => file.Extension is ".db" or ".db-wal")]);
        Tell(cutFile = victim.Name);
        using var content = victim.OpenWrite();
        content.SetLength(content.Length / 2);
    }

    public void UseSmallDisk() => disk = new(Machine);

    public void FillDisk(bool isFull)
    {
        Diary.CanStore = false;
        disk!.IsFull = isFull;
        Diary.CanStore = !isFull;
    }

    public override string ToString() => string.Join(", ", story);

    public void Dispose()
    {
        strike?.Wait();
        Machine.Dispose();
        LeaveSmallDisk();
    }

    private T Draw<T>(params T[] choices) => choices[Random.Next(choices.Length)];

    private void LeaveSmallDisk()
    {
        disk?.Dispose();
        disk = null;
    }

    /// <summary>The device gives back what was solved, but the wallet has only one place: it may be as it was earlier.
    /// </summary>
    private void ForgiveServer()
    {
        Diary.Given.Clear();
        foreach (var purchase in Diary.Pages.SelectMany(static page => page.Purchases))
            purchase.IsOwed = false;
    }

    /// <summary>He has a solved puzzle and a power-up in stock to lose.</summary>
    private void PlayEarlierVisit()
    {
        Machine.Now -= TimeSpan.FromDays(2);
        var date = new DailyDate(Machine.Today, ShowPuzzleGridType.mini);
        Machine.RunTool("puzzle", "solve", TimeUtils.DateString(date.Real), "--size", $"{date.Size}");
        (earlier = Diary[date]).IsSolved = true;
        var powerUp = Draw([.. ServerBooks.Stock.Keys]);
        Machine.RunTool("player", "give", ServerBooks.Stock[powerUp].Package);
        Diary.Given[powerUp] = 1;
        Machine.Now += TimeSpan.FromDays(2);
    }

    private void PlayTroubledVisit()
    {
        var (share, goesOn) = (Random.NextDouble() * 0.5, Random.Next(2) == 0);
        player.Doing += Arm;
        Visit(() =>
        {
            OpenPuzzle(new(Machine.Today.AddDays(isOfYesterday ? -1 : 0), size));
            player.Play();
            player.Fill(share);
            player.UsePowerUp();
            if (step == Step.Leave && !player.IsGridFull)
            {
                player.Leave();
                return;
            }
            player.Fill(strike is null || goesOn ? 1 : share + 0.2);
            if (!player.IsGridFull)
                return;
            var solved = player.Page.Date;
            player.SeeResult();
            if (step != Step.Replay || solved.Real != Machine.Today || player.HasReadComplaint)
                return;
            player.Open(size);
            player.Play();
            player.Fill(share);
        }, beforeClosing: () =>
        {
            // A step that he has not come to.
            (strike ??= Strike(TimeSpan.Zero)).Wait();
            if (aftermath == Aftermath.MendedInPlay)
                fault.Mend?.Invoke(this);
        });
        player.Doing -= Arm;
    }

    /// <summary>A puzzle that he has begun he can go on with, and solve, whatever is wrong with the servers.</summary>
    private void PlayVisitInTrouble()
    {
        if (Diary.Pages.LastOrDefault() is not { IsBegun: true, IsSolved: false, WantsReplay: false } page
            || page.Date.Real > Machine.Today)
            return;
        OpenPuzzle(page.Date);
        Finish();
        Tell("solved in trouble");
        player.Close();
    }

    private void PlayLastVisit()
    {
        if (Diary.Pages.LastOrDefault() is { } page && page != earlier)
        {
            OpenPuzzle(page.Date);
            // What he has asked for he asks for again, and must not pay twice.
            if (page.IsSolved && !page.WantsReplay)
                player.Leave();
            else
                Finish(Random.Next(3) == 0 ? 1 : 0);
        }
        else
        {
            player.Start();
        }
        player.CheckHome();
        player.Close();
    }

    private void OpenPuzzle(DailyDate date)
    {
        var isToday = date.Real == Machine.Today;
        player.Start(isToday ? null : date);
        if (isToday)
            player.Open(date.Size);
    }

    private void Finish(double share = 1)
    {
        if (!player.Page.IsSolved || player.Page.WantsReplay)
        {
            player.Play();
            player.Fill(share);
        }
        if (player.IsGridFull && !player.Sight.Offers("Review"))
            player.SeeResult();
        else
            player.Leave();
    }

    private void Visit(Action play, Action beforeClosing)
    {
        try
        {
            play();
        }
        catch (VisitEnded end) when (Diary.IsTroubled)
        {
            Tell(end.Message);
        }
        beforeClosing();
        player.Close();
    }

    private void Arm(Step next)
    {
        if (next == step && stepsToSpare-- == 0)
            strike = Strike(delay);
    }

    private Task Strike(TimeSpan after) => Task.Factory.StartNew(() =>
    {
        Thread.Sleep(after);
        Diary.IsTroubled = true;
        fault.Strike(this);
    }, TaskCreationOptions.LongRunning);
}
