/*
 * Checks the table of game states against the program itself, by reflection over its types and by
 * a search through its source text.
 */
using System.Text.RegularExpressions;
using Tqv.Core;
using Tqv.GameStates;

namespace Tqv.Tests.Shell;

public partial class GameStateTableTests
{
    [Fact]
    public void EveryStateHasALineAndATemplate()
    {
        var states = typeof(IGameState).Assembly.GetTypes()
            .Where(type => type is { IsAbstract: false, IsNested: false } && type.IsAssignableTo(typeof(IGameState)));

        // A missing row fails as well, by the null reference on the way to its template.
        Assert.All(states, state => Assert.NotNull(ViewTemplates.Find(GameStateTable.Find(state.Name)!.Template!)));
    }

    [Fact]
    public void ButtonsWithoutAScreenNameWhatWillOpenIt()
    {
        var folder = AppContext.BaseDirectory;
        // Climbs from the test's output folder to the first one that holds src/game, so the
        // sources must be on the machine.
        while (!Directory.Exists(Path.Combine(folder, "src", "game")))
            folder = Path.GetDirectoryName(folder)!;
        folder = Path.Combine(folder, "src");
        var names = from file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
                    from Match call in NotYetCall().Matches(File.ReadAllText(file))
                    select call.Groups[1].Value;
        // Names of built rows are left out, so a NotYet call that outlives the building of its
        // screen fails the test.
        var unbuilt = GameStateTable.Rows.Where(row => !row.IsBuilt).SelectMany(row => row.Helpers.Append(row.Name));

        Assert.Empty(names.Except(unbuilt));
    }

    /// <summary>
    /// Finds calls with a literal name; one passed in a variable goes unnoticed.
    /// </summary>
    [GeneratedRegex("""NotYet\("(\w+)"\)""")]
    private static partial Regex NotYetCall();
}
