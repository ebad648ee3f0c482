/*
 * Names a node by the first telling trait it has, and adds words found by a search through the
 * node and its active children.
 */
using Engine;
using Norvo.GameEngine.UI;

namespace Norvo.UI.Gallery;

/// <summary>What a developer would call a node.</summary>
internal static class NodeTitle
{
    public static string Of(Node node) =>
        node.Name.Length > 0 ? node.Name
        : node.GetType() != typeof(Node) ? node.GetType().Name
        : node.Components is [.., var last] ? last.GetType().Name
        : "Node";

    /// <summary>With the first words on it.</summary>
    public static string WithWords(Node node) => WordsOn(node) is { } words ? $"{Of(node)} \"{words}\"" : Of(node);

    private static string? WordsOn(Node node)
    {
        if (!node.Active)
            return null;
        // Words without a letter, such as "12:30", don't count, so the search goes on through the
        // children, depth first.
        var words = (node as Text)?.Content ?? node.Find<JText>()?.text;
        return words?.Any(char.IsLetter) == true
            ? words
            : node.Children.Select(WordsOn).FirstOrDefault(each => each is not null);
    }
}
