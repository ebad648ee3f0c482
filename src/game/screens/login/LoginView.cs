/*
 * Draws the landing screen: a scene, a heading, the guest button and a centred row of links. It
 * decides nothing itself but raises an event for each action, which LoginController handles. Enter
 * does the same as the guest button.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>It stands complete at once, and stays until the next screen has faded in over it.</summary>
public sealed class LoginView : DialogViewBase, IKeyHandler
{
    private const float LinkHeight = 72;
    private const float LinkGap = 64;

    public LoginView()
    {
        animateOpen = false;
        Add(new MorningScene("mirel/wave"));
        Page.Add(new Text("Three new crosswords every day", TextStyles.Heading with { Horizontal = TextAlign.Center })
        {
            Box = SKRect.Create(64, 1400, 952, 52),
        });
        Page.Add(new ActionButton("Play as guest", () => OnLoginAsGuestClicked?.Invoke())
        {
            IsMain = true, Box = SKRect.Create(64, 1492, 952, 116),
        });
        Page.Add(Links(
            ("Terms", () => HandleLink("tos")),
            ("Privacy", () => HandleLink("privacy")),
            ("Help", () => OnHelpPressed?.Invoke())));
    }

    public event Action? OnLoginAsGuestClicked;

    public event Action? OnHelpPressed;

    /// <summary>Raised with the name of a page of ours.</summary>
    public event Action<string>? OnLinkPressed;

    /// <summary>
    /// Place is empty, so the view doesn't fade while it closes; the doubled time only keeps it
    /// standing beneath the next screen.
    /// </summary>
    protected override double CloseDuration => 2 * OpenDuration;

    public bool OnKey(KeyPress key)
    {
        if (key.Key == Key.Enter)
            OnLoginAsGuestClicked?.Invoke();
        return key.Key == Key.Enter;
    }

    public void HandleLink(string id) => OnLinkPressed?.Invoke(id);

    internal static void Sample(LoginView view, Exhibit exhibit)
    {
        view.OnLoginAsGuestClicked += () => exhibit.Tell("guest");
        view.OnHelpPressed += () => exhibit.Tell("help");
        view.OnLinkPressed += exhibit.Tell;
    }

    /// <summary>
    /// Ignores the share shown, which keeps the screen fully visible throughout opening and
    /// closing.
    /// </summary>
    protected override void Place(float shown) { }

    private static Node Links(params (string Words, Action Clicked)[] links)
    {
        var style = TextStyles.Caption with
        {
            Color = Colors.Fir, Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
        };
        var row = new Node();
        var left = 0f;
        foreach (var (words, clicked) in links)
        {
            var button = new JButton();
            button.OnPointerUpEvent.AddListener(clicked);
            // The width is measured from the words, with one unit to spare, so each link's box is
            // as wide as its text.
            var width = new TextLayout([words], style).Size.Width + 1;
            row.Add(new Text(words, style)
            {
                Box = SKRect.Create(left, 0, width, LinkHeight), Components = [button],
            });
            left += width + LinkGap;
        }
        // The loop adds a gap after the last link too, which is taken off here. Widths of 100, 120
        // and 80 leave left at 492, and the total is 428.
        var total = left - LinkGap;
        // Centred across the page and around y = 1768, so the row reaches from 1732 to 1804.
        row.Box = SKRect.Create((Canvas.UprightPage.X - total) / 2, 1768 - LinkHeight / 2, total, LinkHeight);
        return row;
    }
}
