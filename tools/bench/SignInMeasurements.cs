using Engine;
using LocalBackend;
using Norvo.Authentication;
using Norvo.Core;
using Norvo.Core.Net;
using Tqv.Game.Managers;

namespace Bench;

/// <summary>How long a player waits for his session: each figure comes from a process that starts like the game, but
/// without a window.</summary>
public static class SignInMeasurements
{
    /// <summary>Has this program be that process.</summary>
    public const string ChildWord = "--sign-in";

    private const int Rounds = 7;

    public static readonly Measurement SignIn = new("sign-in", Run);

    /// <param name="words">The data folder, and the address of a back end if it shall not start its own.</param>
    public static int RunChild(string[] words)
    {
        PlatformHost.Start();
        var backEnd = words is [_, var running]
            ? Task.FromResult(new Uri(running))
            : Task.Run(() => StartBackend(words[0]).Address);
        using var folder = DataFolder.Open(words[0])!;
        using var application = new Application(folder, _ => { }).MakeMain();
        Reachability.BackEnd = backEnd.Result;
        var services = GameServices.Build(new AuthenticationFlowCallbacksNoOp());
        var signIn = GameServices.SignIn(services);
        application.Loop.RunUntil(signIn);
        if (signIn.Result.ErrorInfo is { } error)
        {
            Console.Error.WriteLine(error);
            return 1;
        }
        Child.Print(Child.MillisecondsSinceStart);
        return 0;
    }

    private static IEnumerable<Figure> Run()
    {
        var starts = Enumerable.Range(0, Rounds).Select(_ => StartAll()).ToArray();
        if (starts.Any(each => each.Length < 4))
            yield break;
        var middle = Enumerable.Range(0, 4)
            .Select(figure => Measure.Median([.. starts.Select(each => each[figure])])).ToArray();
        yield return new("first start, until the session is there", middle[0], "ms");
        yield return new("  of it for the start of the back end", middle[0] - middle[2], "ms");
        yield return new("second start, until the session is there", middle[1], "ms");
        yield return new("  of it for the start of the back end", middle[1] - middle[3], "ms");
    }

    /// <summary>First and second start with a back end of their own, then both with one that runs already.</summary>
    private static double[] StartAll()
    {
        var place = Directory.CreateTempSubdirectory("velloran-bench-").FullName;
        try
        {
            var (alone, together) = (Path.Combine(place, "alone"), Path.Combine(place, "together"));
            using var running = StartBackend(together);
            var address = running.Address.AbsoluteUri;
            return
            [
                .. Child.Start(ChildWord, alone), .. Child.Start(ChildWord, alone),
                .. Child.Start(ChildWord, together, address), .. Child.Start(ChildWord, together, address),
            ];
        }
        finally
        {
            Directory.Delete(place, recursive: true);
        }
    }

    private static Backend StartBackend(string place)
    {
        var backend = new Backend(new(place, Content.Folder));
        backend.Start();
        return backend;
    }
}
