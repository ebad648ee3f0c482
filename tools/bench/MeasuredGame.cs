using System.Diagnostics;
using Engine;
using SkiaSharp;
using Tools.Road;
using Tqv.Core;

namespace Bench;

/// <summary>The program as <c>./play</c> starts it, in a <see cref="Child"/> with a window. A script plays it from its
/// first picture on, and reports figures.</summary>
public sealed class MeasuredGame(Application application, string[] words)
{
    public const string Guest = "Play as guest";

    /// <summary>A button of today's card.</summary>
    public const string Card = "Mini: Play";

    /// <summary>Time for what the player has just set going to come to its end.</summary>
    private const int SettleSeconds = 3;

    private const int RestSeconds = 15;

    /// <summary>A static step function.</summary>
    public delegate IEnumerable<Wait?> Script(MeasuredGame game);

    public static TqvGame Game => GameMvt.Instance;

    public Application Application => application;

    public Stage Stage => application.Stage;

    /// <summary>What was given to the script.</summary>
    public string[] Words => words;

    public Hands Hands { get; } = new(application.Stage);

    /// <summary>So many were drawn.</summary>
    public int Frames { get; private set; }

    /// <summary>When the last one was on the screen.</summary>
    public long FrameTime { get; private set; }

    /// <param name="place">The data folder.</param>
    public static Figure[] Play(Script script, string place, params string[] words) =>
        Child.Start(Run, [Child.NameOf(script), place, .. words]);

    /// <summary>In a new data folder, as somebody who has been home once.</summary>
    public static Figure[] PlayAsKnown(Script script, params string[] words) => Measure.InFolder(place =>
    {
        Play(Enter, place);
        return Play(script, place, words);
    });

    /// <summary>Until today's card reacts; a new player enters as a guest.</summary>
    public IEnumerable<Wait?> GoHome()
    {
        yield return UntilOffered(Guest, Card);
        if (Offers(Card))
            yield break;
        Click(Guest);
        yield return UntilOffered(Card);
    }

    /// <summary>Ends with the first picture in which one of these can be clicked.</summary>
    public Wait UntilOffered(params string[] buttons) => UntilDrawn(() => buttons.Any(Offers));

    /// <summary>Ends with the first picture from now on that shows it, so <see cref="FrameTime"/> is that one's.
    /// </summary>
    public Wait UntilDrawn(Func<bool> isThere)
    {
        var drawn = new TaskCompletionSource();
        application.FrameDrawn += Look;
        if (!Stage.NeedsFrame)
            Look();
        return drawn.Task;

        void Look()
        {
            if (!isThere())
                return;
            application.FrameDrawn -= Look;
            drawn.SetResult();
            application.Loop.Post(static () => { });
        }
    }

    public bool Offers(string button) => new Eyes(Stage).FindButton(button) is not null;

    public void Click(string button) => Hands.Click(new Eyes(Stage).FindButton(button));

    public T? Find<T>() where T : Node => new Eyes(Stage).Find<T>();

    /// <summary>Until the last picture.</summary>
    public double MillisecondsSince(long start) => Stopwatch.GetElapsedTime(start, FrameTime).TotalMilliseconds;

    /// <summary>Leaves the game alone, and tells what the whole process, with its servers, does meanwhile.</summary>
    public IEnumerable<Wait?> Rest()
    {
        yield return Wait.Seconds(SettleSeconds);
        var before = (Time: Stopwatch.GetTimestamp(), Work: Measure.ProcessorSeconds(), Stage.PixelsDrawn);
        yield return Wait.Seconds(RestSeconds);
        var (work, seconds) = (Measure.ProcessorSeconds(), Stopwatch.GetElapsedTime(before.Time).TotalSeconds);
        Child.Report(new("at rest, of one core", 100 * (work - before.Work) / seconds, "%") { Limit = 1 });
        Child.Report(new("at rest, drawn in a second", ShareOf(Stage.PixelsDrawn - before.PixelsDrawn) / seconds, "%"));
    }

    /// <summary>Of the window, in percent.</summary>
    public double ShareOf(double pixels) => 100 * pixels / (Stage.PixelSize.X * Stage.PixelSize.Y);

    /// <summary>As large as the window.</summary>
    public SKSurface CreateSurface() =>
        SKSurface.Create(new SKImageInfo((int)Stage.PixelSize.X, (int)Stage.PixelSize.Y));

    private static IEnumerable<Wait?> Enter(MeasuredGame game) => game.GoHome();

    private static int Run(string[] words)
    {
        Exception? failure = null;
        var code = Velloran.Program.Run(new() { DataFolder = words[1] }, application =>
        {
            var game = new MeasuredGame(application, words[2..]);
            application.FrameDrawn += () =>
            {
                game.FrameTime = Stopwatch.GetTimestamp();
                if (game.Frames++ == 0)
                    application.Loop.Routines.Start(Child.Find<Script>(words[0])(game).GetEnumerator(), ended: error =>
                    {
                        failure = error;
                        application.Close();
                    });
            };
        });
        Console.Error.WriteLine(failure);
        return failure is null ? code : 1;
    }
}
