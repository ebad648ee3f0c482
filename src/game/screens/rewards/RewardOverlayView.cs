/*
 * Shows a won reward as a box that opens, then its name and a button to claim it.
 * InitializeStreakReward fills in the texts and, through ShowReward, sets the closed state; it has
 * to come before Open, which starts the routine AnimateReward. The button only raises OkayPressed;
 * the listener does the rest and can call ShowClaiming meanwhile. The field reveal ties these
 * together: while it is set, a further Open does not play the scene again.
 */
using System.Numerics;
using Engine;
using Norvo.UI;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Managers;

namespace Tqv.UI.Views;

/// <summary>Presents what the player has won: a box opens, the reward is named, and he claims it. Each kind of reward
/// has an initialiser here; granting is up to its controller.</summary>
public sealed class RewardOverlayView : ModalDialogViewBase
{
    private const float Width = 888;
    private const float IconSide = 56;
    private const double BoxSeconds = 1;
    private const double GrowSeconds = 0.2;

    private static readonly TextStyle Centered = TextStyles.Body with { Horizontal = TextAlign.Center };

    /// <summary>
    /// The pivot lies in the middle, here and on the other parts that GrowWords scales, so that
    /// they grow from their centre and not from a corner.
    /// </summary>
    private readonly Caption title = new(
        "", TextStyles.Title with { Horizontal = TextAlign.Center, Color = Palette.Midi.Deep })
    {
        Pivot = new(0.5f), Box = SKRect.Create(0, 18, Width, 68),
    };
    private readonly Caption description = new("", Centered)
    {
        Pivot = new(0.5f), Box = SKRect.Create(0, 85, Width, 42),
    };
    private readonly Caption primaryButtonDescription = new("", Centered with { Color = Colors.Soft })
    {
        Pivot = new(0.5f), Box = SKRect.Create(0, 32, Width, 42),
    };
    private readonly Picture rewardIcon = new() { Box = SKRect.Create(18, 16, IconSide, IconSide) };
    private readonly Text rewardName = new("", TextStyles.Heading with { Size = 48, Vertical = TextAlign.Center });
    private readonly Surface rewardSection;
    private readonly RewardBox box = new() { Box = SKRect.Create(244, 271, RewardBox.Side, RewardBox.Side) };
    /// <summary>
    /// Reaches 32 beyond the content on both sides: 888 + 2 * 32 = 952.
    /// </summary>
    private readonly FallingSquares squares = new(Palette.Of(DayOfWeek.Monday).Mid, Palette.Mini.Mid, Palette.Midi.Mid)
    {
        Box = SKRect.Create(-32, -32, 952, 620),
    };
    private readonly ActionButton primaryButton;
    private Routine? reveal;

    public RewardOverlayView() : base(new() { Palette = Palette.Midi, HillsHeight = 400 })
    {
        rewardSection = new()
        {
            Pivot = new(0.5f), Color = Colors.Card, Corners = Corners.Pill, Children = [rewardIcon, rewardName],
        };
        Frame.HeadContent = new()
        {
            SizeDelta = new(0, 760), Children = [squares, box, title, description, rewardSection],
        };
        Frame.Content = new() { SizeDelta = new(0, 74), Children = [primaryButtonDescription] };
        // The same button is kept in a field, because the reveal and ShowClaiming change it later.
        // Without a listener a press does nothing.
        Frame.Main = primaryButton = new("Claim", () => OkayPressed?.Invoke()) { IsMain = true, Pivot = new(0.5f) };
    }

    public event Action? OkayPressed;

    /// <param name="amount">Left out when it is 0.</param>
    public void InitializeStreakReward(
        string message, string name, int amount, string heading, string underText, PictureSource rewardSprite)
    {
        title.Content = heading;
        description.Content = message;
        primaryButtonDescription.Content = underText;
        // With "Coin", 21 gives "21 Coins", 1 gives "1 Coin" and 0 gives "Coin". Any other name is
        // used as passed, whatever the amount.
        ShowReward(amount > 0 ? $"{amount} {(amount > 1 && name == "Coin" ? "Coins" : name)}" : name, rewardSprite);
    }

    /// <summary>Until it closes, the button only says that the reward is on its way.</summary>
    public void ShowClaiming()
    {
        // Belongs after the reveal, since a routine that is still running would make the button
        // interactable again. Only ShowReward brings back the caption "Claim".
        primaryButton.Caption = "Claiming…";
        primaryButton.Interactable = false;
    }

    public override void Open(Action? opened)
    {
        base.Open(opened);
        // Needs the stage, so it follows the base call. A second Open leaves a begun or finished
        // reveal alone until ShowReward has set the field to null.
        reveal ??= Stage!.Loop.Routines.Start(AnimateReward(), this);
    }

    /// <summary>
    /// The step "one coin" shows the singular, and also that filling the view again undoes the
    /// claiming state and lets Open play once more.
    /// </summary>
    internal static void Sample(RewardOverlayView view, Exhibit exhibit)
    {
        view.OkayPressed += () => exhibit.Tell("claim");
        Fill(21);
        exhibit.Step("claiming", view.ShowClaiming);
        exhibit.Step("one coin", () =>
        {
            Fill(1);
            view.Open(null);
        });

        void Fill(int coins) => view.InitializeStreakReward(
            "Congrats on your 7-day streak", "Coin", coins, "You're doing great!",
            "Play puzzles daily and keep the rewards coming", RewardSpriteHelper.GetStreakRewardSprite("one_coin"));
    }

    /// <summary>Puts the reward into the closed box.</summary>
    private void ShowReward(string name, PictureSource sprite)
    {
        rewardIcon.Source = box.Holds = sprite;
        rewardName.Content = name;
        // The words must be set before they are measured. They start at 90, which is 16 after the
        // icon's end at 18 + 56 = 74.
        rewardName.Box = SKRect.Create(90, 0, rewardName.Layout.PreferredSize.Width + 1, 88);
        var width = rewardName.Box.Right + Measures.Space4;
        // Centres the pill for its new width: one of 388 would start at (888 - 388) / 2 = 250.
        rewardSection.Box = SKRect.Create((Width - width) / 2, 668, width, 88);

        // An earlier reveal must not go on and enable the button of the new reward. The null lets
        // the next Open start afresh.
        reveal?.Stop();
        reveal = null;
        box.Open(0);
        GrowWords(0);
        primaryButton.Caption = "Claim";
        primaryButton.Scale = Vector2.Zero;
        // The Enter that closed the screen before must not take the gift unseen.
        primaryButton.Interactable = false;
    }

    /// <summary>
    /// The box opens from 0 to 1 s. Then the squares start and the words grow until 1.2 s, while
    /// the button follows at 1.1 s and is full at 1.3 s.
    /// </summary>
    private IEnumerator<Wait?> AnimateReward()
    {
        var tweens = Stage!.Loop.Tweens;
        SoundManager.Instance?.Play("gift-open");
        tweens.Run(box, 0, 1, BoxSeconds, box.Open);
        yield return Wait.Seconds(BoxSeconds);
        squares.Play();
        tweens.Run(this, 0, 1, GrowSeconds, GrowWords, Curves.EaseOut);
        yield return Wait.Seconds(GrowSeconds / 2);
        // Set before the button grows, so a press counts from the moment it begins to appear.
        primaryButton.Interactable = true;
        tweens.Run(this, 0, 1, GrowSeconds, share => primaryButton.Scale = new(share), Curves.EaseOut);
    }

    /// <summary>
    /// At 0 the words and the pill cannot be seen, at 1 they have full size. The button is left out
    /// because it grows later.
    /// </summary>
    private void GrowWords(float share) =>
        title.Scale = description.Scale = rewardSection.Scale = primaryButtonDescription.Scale = new(share);
}
