using System.Net.NetworkInformation;

namespace Norvo.Core.Net;

/// <summary>Whether this machine has a network that leads to the servers.</summary>
public static class Reachability
{
    /// <summary>The server that the game talks to. On this machine it is reached without any network.</summary>
    public static Uri? BackEnd { get; set; }

    /// <summary>Has the program behave as if there were no network, to try that out.</summary>
    public static bool IsCutOff { get; set; }

    /// <summary>2 when there is a way to the servers, else 0.</summary>
    public static int Current =>
        !IsCutOff && (BackEnd is { } server && ThisMachine.Is(server) || NetworkInterface.GetIsNetworkAvailable())
            ? 2
            : 0;
}
