using System.Diagnostics;

namespace Tools.Road;

/// <summary>Where the windows open on a machine without a display. It ends with this program.</summary>
public static class VirtualScreen
{
    /// <summary>The shell ends it when its input closes, however that comes about.</summary>
    private const string Script =
        "Xvfb -displayfd 1 -noreset -screen 0 1920x1200x24 2> /dev/null & exec >&-; read _; kill $!";

    private static readonly Lazy<(Process, string Name)> Own = new(Start);

    /// <summary>Null where there is a display already.</summary>
    public static string? Name => !OperatingSystem.IsLinux() || Has("DISPLAY") || Has("WAYLAND_DISPLAY")
        ? null
        : Own.Value.Name;

    private static bool Has(string variable) => Environment.GetEnvironmentVariable(variable) is [_, ..];

    private static (Process, string) Start()
    {
        var shell = Process.Start(new ProcessStartInfo("sh", ["-c", Script])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true,
        })!;
        return (shell, ":" + (shell.StandardOutput.ReadLine()
            ?? throw new IOException("There is no display, and no virtual screen: please install xvfb.")));
    }
}
