using Engine;

namespace Tqv.Game.Managers;

/// <summary>Where players find help. All of it are web pages.</summary>
/// <param name="supportHost">Of the support desk.</param>
/// <param name="gameHost">Of the game's own pages.</param>
public sealed class HelpshiftManager(string supportHost, string gameHost)
{
    /// <summary>Where players manage their accounts.</summary>
    public Uri AccountUrl { get; } = new($"https://{gameHost}/account/");

    public Uri WebUrlHelpshift { get; } = new($"https://{supportHost}/a/velloran");

    public void ShowFAQ() => WebBrowser.Open(WebUrlHelpshift);
}
