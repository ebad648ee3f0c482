using Engine;

namespace Norvo.UI;

/// <summary>The styles of all text but the letters in squares. Only one bold thing stands in a row.</summary>
public static class TextStyles
{
    /// <summary>No text is smaller, but for clue numbers and the small words in switches and tags.</summary>
    public const float SmallestSize = 24;

    public static readonly TextStyle Display = Of(76, 800);
    public static readonly TextStyle Title = Of(52, 700);
    public static readonly TextStyle Heading = Of(40, 700);

    /// <summary>The main action of a pop-up.</summary>
    public static readonly TextStyle MainButton = Of(44, 700);

    public static readonly TextStyle Button = Of(34, 700);
    public static readonly TextStyle Body = Of(32, 400);
    public static readonly TextStyle Caption = Of(28, 500);

    /// <summary>The small words in switches and tags, white in the middle of their ground.</summary>
    public static readonly TextStyle Tag = Of(22, 800) with
    {
        Color = Colors.Card, Horizontal = TextAlign.Center, Vertical = TextAlign.Center, FixedDigits = true,
    };

    private static TextStyle Of(float size, int weight) => new() { Size = size, Weight = weight, Color = Colors.Ink };
}
