/*
 * Gathers the visible nodes of the stage once, and answers from them what a player could read and
 * click. Look condenses them into a Sight, with Read adding the board, while the Find methods hand
 * out nodes to be clicked. Names and square numbers follow the same rules in both, so what a Sight
 * reports can be sent back as an order. The list of nodes doesn't follow later changes of the
 * stage, which is why PlayedGame makes new Eyes for each look and each order.
 */
using System.Globalization;
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI;
using Norvo.UI.Widgets;
using Tqv.Game.Core.IO;
using Tqv.UI.Controllers;
using Tqv.UI.Models;
using Tqv.UI.Views;
using Tqv.Utility;

namespace Tools.Road;

/// <summary>Reads the stage as it is now, and asks no manager.</summary>
public sealed class Eyes(Stage stage)
{
    /// <summary>What the buttons without words are called.</summary>
    private static readonly (string Picture, string Name)[] Signs = [("icons/back", "Back"), ("icons/close", "Close")];

    /// <summary>How the toasts begin that tell of no trouble.</summary>
    private static readonly string[] News = [SinglePuzzleDownloader.WaitMessage, "Almost there", "See Wrong turned"];

    /// <summary>The complaints that stand in the middle of a screen.</summary>
    private static readonly string[] Troubles =
    [
        ErrorMessages.PaymentRefused, ErrorMessages.PaymentUnanswered, ErrorMessages.NoSession,
        LoginErrorMessages.ErrorUnexpected, LoginErrorMessages.ErrorRetry.Split('\n')[0],
    ];

    /// <summary>
    /// The overlay's nodes come last. FirstOrDefault therefore prefers the screen beneath, and
    /// LastOrDefault, as used for the coins, what lies over it.
    /// </summary>
    private readonly Node[] visible = [.. stage.Default.FindVisible<Node>(), .. stage.Overlay.FindVisible<Node>()];

    /// <summary>
    /// A button that something else covers at its centre is left out, even if it is interactable.
    /// </summary>
    private IEnumerable<Node> Buttons =>
        visible.Where(node => node.Find<JButton>() is { interactable: true } && CanBeClicked(node));

    /// <summary>
    /// The place in this order is the number of a square, for FindSquare as well as for the strings
    /// and the focus in Read. Squares without a cell are not counted: with three squares in the
    /// first row, the second one of the next row has number 4.
    /// </summary>
    private IEnumerable<GridCellView> Squares => visible.OfType<GameBoardView>().Take(1)
        .SelectMany(static board => board.Grid.FindVisible<GridCellView>())
        .Where(static each => each.Cell is not null)
        .OrderBy(static each => (each.Cell!.Row, each.Cell.Column));

    /// <summary>
    /// The count of obeyed orders passes through unchanged, and tells the reader which orders this
    /// sight already reflects.
    /// </summary>
    public Sight Look(int done)
    {
        var buttons = Buttons.ToArray();
        string[] texts =
            [.. visible.OfType<Text>().Select(static text => text.Content).Where(static text => text != "")];
        // A coin pill without text gives null, not 0, since Number would read the empty text as
        // zero. The board stays null until it is loaded.
        return new(
            done, texts, [.. buttons.Select(NameOf)],
            [.. Messages<ErrorPopUp>(), .. Messages<NoInternetConnectionView>(), .. texts.Intersect(Troubles)],
            [.. Messages<Toast>().Where(static text => !News.Any(text.StartsWith))],
            buttons.OfType<ActionButton>().Max(static button => button.Price),
            visible.OfType<CoinPill>().LastOrDefault()?.Text is [_, ..] coins ? Number(coins) : null,
            visible.OfType<Stars>().SelectMany(static stars => stars.FindVisible<Picture>())
                .Count(static node => Shows(node, "items/star")),
            (uint?)visible.OfType<TodaysPuzzleView>().FirstOrDefault()?.Children.OfType<Surface>().First().Color,
            visible.OfType<GameBoardView>().FirstOrDefault() is { IsLoaded: true } board ? Read(board) : null);
    }

    public T? Find<T>() where T : Node => visible.OfType<T>().FirstOrDefault();

    public Node? FindButton(string name) => Buttons.FirstOrDefault(button => NameOf(button) == name);

    /// <summary>
    /// Null for a number beyond the last square, which Hands.Click ignores.
    /// </summary>
    public Node? FindSquare(int number) => Squares.ElementAtOrDefault(number);

    private static IEnumerable<string> Words(Node node) => node.FindVisible<Text>().Select(static text => text.Content);

    private static bool Shows(Node node, string picture) =>
        node is Picture { Source: var source } && source == Pictures.Get(picture);

    private static int Number(string text) => text == "" ? 0 : int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Buttons in puzzle slots may share their words, so the slot's first text goes in front.
    /// Elsewhere the button's first text counts, then a known picture, and at last the empty name.
    /// </summary>
    private static string NameOf(Node button) => button switch
    {
        { Parent: PuzzleSlotView slot } => $"{Words(slot).First()}: {Words(button).First()}",
        _ => Words(button).FirstOrDefault()
            ?? Array.Find(Signs, sign => button.FindVisible<Node>().Any(node => Shows(node, sign.Picture))).Name ?? "",
    };

    private bool CanBeClicked(Node node)
    {
        // The hit may be a label or picture inside the button, so the search climbs through the
        // parents until it meets the button or runs out.
        var met = stage.Hit(node.Center);
        while (met is not null && met != node)
            met = met.Parent;
        return met is not null;
    }

    /// <summary>
    /// The longest text of a node is taken for its message. A node without text still counts, with
    /// an empty one.
    /// </summary>
    private IEnumerable<string> Messages<T>() where T : Node =>
        visible.OfType<T>().Select(static node => Words(node).MaxBy(static text => text.Length) ?? "");

    private BoardSight? Read(GameBoardView board)
    {
        if (Squares.ToArray() is not [var first, ..] squares)
            return null;
        var time = Words(board.FindVisible<TopBar>().Single().Time).Single();
        // The three strings hold one character for each square, so the same index means the same
        // square in all of them. The focus is -1 when no square has its colour. The time is summed
        // from the left: "1:05" gives 60 * 1 + 5 = 65 seconds. A hit on the first square must
        // reach the grid, so anything lying over it makes the board count as not ready.
        return new(
            Spell(static square => square.Letter is [var letter, ..] ? letter : BoardSight.Empty),
            Spell(static square => square.Cell!.Solution),
            Spell(static square =>
                square is { Cell.IsRevealed: true, Letter: [var shown, ..] } ? shown : BoardSight.Empty),
            Array.FindIndex(squares, static square => square.Ground == Colors.Selection.Focus),
            time.Split(':').Aggregate(0, static (sum, part) => 60 * sum + Number(part)),
            !GameBoardController.AnimationPlaying && stage.Hit(first.Center) == board.Grid,
            board.IsPuzzleCompleteAnimationInProgress(),
            board.FindVisible<PowerUpTab>().Any(static tab => tab.Words is "ON" or "OFF"));

        string Spell(Func<GridCellView, char> letterOf) => string.Concat(squares.Select(letterOf));
    }
}
