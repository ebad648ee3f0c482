using System.Text.RegularExpressions;

namespace Tools;

/// <summary>One command of <c>./tool</c>. <paramref name="Run"/> gets the words after the command's name and
/// answers the exit code.</summary>
public sealed record ToolCommand(string Name, string Arguments, string Summary, Func<string[], int> Run)
{
    /// <summary>Those that stand without brackets.</summary>
    public int RequiredArguments =>
        Regex.Replace(Arguments, @"\[.*?\]", "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Length;
}

/// <summary>Commands that belong together, such as <c>kit</c>.</summary>
public sealed record ToolGroup(string Name, string Summary, ToolCommand[] Commands);
