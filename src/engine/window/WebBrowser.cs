using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The system's browser, where every web page opens.</summary>
public static class WebBrowser
{
    /// <summary>Only https: addresses of other kinds would start other programs.</summary>
    public static void Open(Uri page)
    {
        if (page.Scheme != Uri.UriSchemeHttps)
            EngineConsole.Error($"{page.Scheme} is no address of a web page.");
        else if (!SDL_OpenURL(page.AbsoluteUri))
            EngineConsole.Warn($"No browser opens {page}: {SDL_GetError()}");
    }
}
