using Norvo.Core.JLogger;

namespace Norvo.Core.Util;

/// <summary>Beats when it is pumped. The first handler that fails ends that beat.</summary>
public class ManualHeartBeat : IHeartBeat
{
    public event Action? HeartBeat;

    public void Pump()
    {
        try
        {
            HeartBeat?.Invoke();
        }
        catch (Exception e)
        {
            Log<ManualHeartBeat>.Error(e, "Encountered exception in event handler: HeartBeat.");
        }
    }

    /// <summary>There is nothing to release.</summary>
    public void Dispose()
    {
    }
}
