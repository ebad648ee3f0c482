/*
 * Checks when JText tells of a change, how it remembers its color, and how it treats text that
 * looks like tags. The tests share one red label, and the counter is attached after its first text
 * is set.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Emojis;
using SkiaSharp;

namespace Norvo.UI.Tests;

public class JTextTests
{
    private readonly JText text = new("Play", new() { Color = SKColors.Red });
    private int changes;

    public JTextTests() => text.OnTextChanged += () => changes++;

    [Fact]
    public void ANewTextIsToldOnce()
    {
        text.text = "Resume";
        text.text = "Resume";

        Assert.Equal(1, changes);
    }

    [Fact]
    public void ATextThatWasHiddenComesBackInItsLastColor()
    {
        text.color = SKColors.Blue;
        // A fully transparent color hides the text without replacing the remembered blue; the next
        // new text brings that blue back, not the red from the start.
        text.color = new(0, 0, 0, 0);
        text.text = "Resume";

        Assert.Equal(SKColors.Blue, text.color);
        Assert.Equal(SKColors.Blue, text.style.Color);
    }

    [Fact]
    public void ANameIsNeverReadAsTags()
    {
        const string name = "<b>Ωmega</b> ★";
        var stage = new Stage(new(), new(1080, 1920));
        stage.Default.Page.Add(new() { Box = SKRect.Create(500, 100), Components = [text] });
        text.richText = false;
        text.text = name;

        // Equal sizes show that the tags are laid out as plain characters.
        Assert.Equal(new TextLayout(name, text.style).Size, text.Layout.Size);
        Assert.True(text.IsUsingEngineText);
        // Without the star the engine's text is no longer needed, so it is the star and not the
        // omega that calls for it.
        text.text = "<b>Ωmega</b>";
        Assert.False(text.IsUsingEngineText);
    }
}
