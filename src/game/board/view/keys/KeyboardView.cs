/*
 * Lays out three rows of keys and reports their presses as events. A letter, Next or Delete key
 * calls the same public method that BoardKeys calls for its real twin, so both raise the same
 * event. The constructor fills keyMap first, because Arrange, the indexer and the bubble look keys
 * up there. One bubble serves all letters and shows the one that the pointer presses.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Core;

namespace Tqv.UI.Views;

/// <summary>The keyboard on the screen. It fills its rectangle, and knows nothing of the puzzle.</summary>
public sealed class KeyboardView : ViewBase
{
    public const string LIST_VIEW = "LIST";
    public const string GRID_VIEW = "GRID";

    private const float KeyHeight = 140 + KeyCap.Edge;
    private const float BubbleWidth = 120;
    private const float BubbleHeight = 140;

    /// <summary>Share of the keyboard's width between two keys.</summary>
    private const float GapShare = 10 / 1050f;

    /// <summary>
    /// Arrange relies on this shape: the first row's ten letters fill the width, the second leaves
    /// one place for Next, and the third leaves 1.5 at either end.
    /// </summary>
    private static readonly string[] KeyBoardLetters = ["QWERTYUIOP", "ASDFGHJKL", "ZXCVBNM"];
    private static readonly TextStyle LetterStyle = TextStyles.Body with
    {
        Size = 44, Weight = 500, Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
    };

    private readonly Dictionary<string, KeyCap> keyMap = [];
    private readonly Text viewType = new(LIST_VIEW, LetterStyle with { Size = 30, Weight = 700 }) { Margins = default };
    private readonly Text bubbleLetter = new("", LetterStyle with { Size = 72 }) { Margins = default };
    private readonly Card bubble;
    private readonly KeyCap listAndGridToggleButton;

    public KeyboardView()
    {
        foreach (var letter in string.Concat(KeyBoardLetters).Select(char.ToString))
            Add(keyMap[letter] = CreateLetterKey(letter));
        Add(NextKey = new(Icon("icons/arrow-right", Colors.Card), Colors.Fir, Colors.FirDeep, NextButtonPressed));
        Add(DeleteKey = new(Icon("icons/delete", Colors.Ink), Colors.Sand, Colors.KeyEdge, BackSpacePressed));
        Add(listAndGridToggleButton = new(viewType, Colors.Sand, Colors.KeyEdge, ViewTypePressed, hasRealTwin: false));
        Add(bubble = new()
        {
            Active = false, IsDeaf = true, Corners = Measures.FieldCorner, Shadow = Shadows.Raised,
            Children = [bubbleLetter],
        });
        Attach(new Arranger(Arrange));
    }

    public event Action<string>? KeyPressed;

    public event Action? DeleteButtonPressed;

    public event Action? NextPressed;

    public event Action? ViewToggled;

    public KeyCap NextKey { get; }

    public KeyCap DeleteKey { get; }

    /// <summary>
    /// Arrange places the key either way, so hiding it leaves its place empty.
    /// </summary>
    public bool HasListButton { set => listAndGridToggleButton.Active = value; }

    /// <summary>
    /// Throws for anything but a single capital from A to Z.
    /// </summary>
    public KeyCap this[string letter] => keyMap[letter];

    public void OnKeyInput(string letter) => Raise(KeyPressed, letter);

    public void BackSpacePressed() => Raise(DeleteButtonPressed);

    public void NextButtonPressed() => Raise(NextPressed);

    public void ViewTypePressed() => Raise(ViewToggled);

    /// <summary>The key offers what is not shown.</summary>
    public void SetViewText(bool isList) => viewType.Content = isList ? GRID_VIEW : LIST_VIEW;

    public void HideListButtonForQuests() => HasListButton = false;

    public void StartBubble(string letter)
    {
        // An unknown letter hides the bubble instead of throwing.
        bubble.Active = keyMap.TryGetValue(letter, out var key);
        if (key is null)
            return;
        bubbleLetter.Content = letter;
        // Centred over the key but kept inside the keyboard's width: with the key's middle at 48,
        // 48 - 60 = -12 becomes 0. For the top row the bubble rises above the keyboard.
        bubble.Box = SKRect.Create(Math.Clamp(key.Box.MidX - BubbleWidth / 2, 0, Size.X - BubbleWidth),
            key.Box.Top - BubbleHeight - Measures.Space1, BubbleWidth, BubbleHeight);
    }

    public void StopBubble() => bubble.Active = false;

    public void HighlightKeyBoardLetter(string letter, bool state)
    {
        UIHelperManager.Lift(keyMap[letter], state, GameBoardView.LiftOrder, answersPointer: true);
        keyMap[letter].IsMarked = state;
    }

    private static Picture Icon(string name, SKColor color) =>
        new(name, color) { Anchor = new(0.5f), SizeDelta = new(52) };

    private KeyCap CreateLetterKey(string letter)
    {
        var label = new Text(letter, LetterStyle) { Margins = default };
        var key = new KeyCap(label, Colors.Card, Colors.KeyEdge, () => OnKeyInput(letter));
        key.Button.OnSelectionStateChanged += _ =>
        {
            // Asks for the button's own state, not the one passed, because IsHeld forces the
            // pressed look for a real key without a press by the pointer. If another letter has
            // taken the bubble meanwhile, it stays open.
            if (key.Button.currentSelectionState == JSelectable.SelectionState.Pressed)
                StartBubble(letter);
            else if (bubbleLetter.Content == letter)
                StopBubble();
        };
        return key;
    }

    private void Arrange()
    {
        var gap = Size.X * GapShare;
        // Ten keys and nine gaps fill the width: at 1050 the gap is 10 and the step 106, so a key
        // is 96 wide and the tenth ends at 954 + 96 = 1050.
        var step = (Size.X + gap) / 10;
        for (var row = 0; row < KeyBoardLetters.Length; row++)
        for (var index = 0; index < KeyBoardLetters[row].Length; index++)
            Place(keyMap[$"{KeyBoardLetters[row][index]}"], row, row == 2 ? index + 1.5f : index, 1);
        Place(NextKey, 1, 9, 1);
        Place(listAndGridToggleButton, 2, 0, 1.5f);
        Place(DeleteKey, 2, 8.5f, 1.5f);

        // A width counts in steps and loses one gap, so 1.5 gives 149 at that size. The rows
        // spread over the height, and the last ends at the lower edge.
        void Place(KeyCap key, int row, float from, float width) =>
            key.Box = SKRect.Create(from * step, row * (Size.Y - KeyHeight) / 2, width * step - gap, KeyHeight);
    }
}
