using Engine;
using LocalBackend;
using Norvo.Authentication;
using Norvo.Core.Net;
using Tqv.Game.Managers;

namespace Bench;

/// <summary>How long a player waits for his session: each figure comes from a process that starts like the game, but
/// without a window.</summary>
public static class SignInMeasurements
{
    private const int Rounds = 7;

    public static readonly Measurement SignIn = new("sign-in", static () => Measure.Middle(Rounds, StartAll));

    /// <param name="words">The data folder, and the address of a back end if it shall not start its own.</param>
    private static int Enter(string[] words)
    {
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
        Child.Report(new("until the session is there", Child.MillisecondsSinceStart, "ms"));
        return 0;
    }

    /// <summary>First and second start with a back end of their own, each beside one with a back end that runs already.
    /// </summary>
    private static Figure[] StartAll() => Measure.InFolder<Figure[]>(static place =>
    {
        var (alone, together) = (Path.Combine(place, "alone"), Path.Combine(place, "together"));
        using var running = StartBackend(together);
        return [StartBoth().Of("first start"), StartBoth().Of("second start")];

        Figure StartBoth() => Child.Start(Enter, alone)[0] with
        {
            Reference = Child.Start(Enter, together, running.Address.AbsoluteUri)[0].Value,
        };
    });

    private static Backend StartBackend(string place)
    {
        var backend = new Backend(new(place, Content.Folder));
        backend.Start();
        return backend;
    }
}
