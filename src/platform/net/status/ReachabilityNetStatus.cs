using Norvo.Core.Util;

namespace Norvo.Core.Net;

/// <summary>Asks the system whether there is a network: when it is told to, or again and again after
/// <see cref="NetStatusBase.StartPeriodicCheck"/>. Until then it is offline.</summary>
/// <param name="internetReachabilityFunc">0 without a network, 1 through a phone company, 2 through any other.</param>
public class ReachabilityNetStatus(
    Func<int> internetReachabilityFunc, NetSettings settings, ThreadDispatcherBase threadDispatcher)
    : NetStatusCommon(settings, threadDispatcher)
{
    private int reachability;

    public event EventHandler? LostReachability;

    public event EventHandler? GainedCarrierDataNet;

    public event EventHandler? GainedLocalAreaNet;

    public int Reachability
    {
        get => IsDisposed ? 0 : reachability;
        set
        {
            if (IsDisposed)
                return;
            var before = reachability;
            reachability = value;
            IsOnline = value != 0;
            if (value != before)
                Raise(value switch { 0 => LostReachability, 1 => GainedCarrierDataNet, _ => GainedLocalAreaNet });
        }
    }

    public bool GetLatestOnlineStatus()
    {
        if (!IsDisposed && !IsCheckingPeriodically)
            IsOnline = internetReachabilityFunc() != 0;
        return IsOnline;
    }

    protected override Task ActiveCheck()
    {
        Reachability = internetReachabilityFunc();
        return Task.CompletedTask;
    }
}
