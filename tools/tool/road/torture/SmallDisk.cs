using System.Diagnostics;

namespace Tools.Road;

/// <summary>Lays a small file system over the data folder, which only the machine's programs see. It needs Linux, and
/// no rights.</summary>
public sealed class SmallDisk : IDisposable
{
    /// <summary>The shell stays in the folder beneath, which gets all files back in the end.</summary>
    private const string Script = """
        cd "$0" && mount -t tmpfs -o size=32m,mode=700 small "$0" && cp -a . "$0" && echo || exit
        while read -r order; do
            if [ "$order" = fill ]; then cat /dev/zero > "$0/filling" 2> /dev/null; else rm -f "$0/filling"; fi
            echo
        done
        rm -rf "$0/filling" ./*
        cp -a "$0/." .
        """;

    private readonly Machine machine;
    private readonly Process shell;

    public SmallDisk(Machine machine)
    {
        this.machine = machine;
        shell = Process.Start(
            new ProcessStartInfo("unshare", ["--map-root-user", "--mount", "sh", "-c", Script, machine.Data])
            {
                RedirectStandardInput = true, RedirectStandardOutput = true,
            })!;
        AwaitShell();
        machine.Launcher = ["nsenter", "--target", $"{shell.Id}", "--user", "--mount", "--preserve-credentials"];
    }

    public bool IsFull
    {
        set
        {
            shell.StandardInput.WriteLine(value ? "fill" : "clear");
            AwaitShell();
        }
    }

    /// <summary>To be called when no game runs on it.</summary>
    public void Dispose()
    {
        machine.Launcher = [];
        shell.StandardInput.Close();
        shell.WaitForExit();
        shell.Dispose();
    }

    private void AwaitShell()
    {
        if (shell.StandardOutput.ReadLine() is null)
            throw new IOException("A disk can't be filled here: this system allows no \"unshare --mount\".");
    }
}
