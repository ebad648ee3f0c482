using System.Numerics;
using Engine;
using Norvo.Core.Util;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Managers;
using Tqv.UI.Models;
using static Tqv.UI.Models.PuzzlePrePlayModel;

namespace Tqv.UI.Views;

/// <summary>What stands between a puzzle and its first letter, for all sizes.</summary>
public class PuzzlePrePlayView() : ModalDialogViewBase(new PopupFrame())
{
    internal const float InnerWidth = 888;

    private const float Width = 952;
    private const float HeadHeight = 430;
    private const float TextLeft = 178;
    private const float CardsTop = 202;
    private const float CardGap = 23;

    /// <summary>A shorter wait needs no sign.</summary>
    private const double SpinnerDelay = 0.3;

    private static readonly TextStyle Line = TextStyles.Caption with
    {
        Weight = 400, Vertical = TextAlign.Center, SmallestSize = TextStyles.SmallestSize, Ellipsis = true,
    };

    private Palette palette = null!;
    private Stars stars = null!;
    private Node powerupSection = null!;
    private Node powerupParent = null!;
    private Pill coinText = null!;
    private TipCard tip = null!;
    private Tween? waiting;

    public event Action<PopupAction>? PopupClosed;

    public void Initialize(PuzzlePrePlayModel model)
    {
        // later: the countdown of a puzzle that expires, and the sign of one that a video unlocks
        Frame.Palette = palette = model.Heading.Kind.Palette;
        Frame.Closed = () => Answer(PopupAction.close);
        BuildHead(model);
        ShowCard(null);
        // Enter presses the main action, and shall not spend coins on a puzzle that is done.
        Frame.Second = !model.Completed ? null : new("Replay", () => Answer(PopupAction.replay))
        {
            Kind = ActionButton.Look.Secondary, Price = Price(model.ReplayAmount),
        };
        Frame.Main = model.Completed
            ? new("Review", () => Answer(PopupAction.review)) { IsMain = true }
            : new("Play", () => Answer(PopupAction.play)) { IsMain = true, Price = Price(model.PlayAmount) };
    }

    /// <summary>Adds a card to the offer, which <see cref="SetPowerupSection"/> shows.</summary>
    public void SetPowerup(WeeklyChallengeInventoryItem item, int amount, int cost, bool enabled,
        Action<WeeklyChallengeInventoryItem, bool> callback)
    {
        const float step = PowerupSelector.Width + CardGap;
        var row = new PowerupSelector { Anchor = Vector2.Zero };
        row.AnchoredPosition = new(powerupParent.Children.Count * step, 0);
        row.Initialize(item, enabled, amount, isW2e: false, cost);
        row.StateChanged += callback;
        powerupParent.Add(row);
        var width = powerupParent.Children.Count * step - CardGap;
        powerupParent.Box = SKRect.Create((Width - width) / 2, CardsTop, width, PowerupSelector.Height);
    }

    public void SetPowerupSection(int balance)
    {
        UpdateBalance(balance);
        (powerupSection.Active, stars.Active) = (true, false);
    }

    public void RemovePowerups() => (powerupSection.Active, stars.Active) = (false, true);

    public void UpdateBalance(int balance) => coinText.Text = StringUtil.ToStringInvariant(balance);

    public void ShowTutorialCard() => ShowCard(new("How to play", palette.Deep,
        new("icons/edit", "Type the missing letters; full squares are skipped"),
        new("icons/replay", "Space turns the word"),
        new("icons/arrow-right", "Tab goes to the next word")));

    /// <summary>With nothing to win there is no card.</summary>
    public void ShowAwardCard(PuzzlePrePlayModel model) =>
        ShowCard(GetAwards(model) is [_, ..] lines ? new("What you can win", palette.Deep, lines) : null);

    /// <summary>To be called after the card above it was chosen.</summary>
    public void SetTrivia(string text) => tip.ShowTip(text);

    /// <summary>Nothing answers from now on, and soon the button of this action shows that it waits.</summary>
    public void ShowPaying(PopupAction action)
    {
        var button = action == PopupAction.replay ? Frame.Second! : Frame.Main!;
        Frame.Body.IsDeaf = true;
        waiting = Stage!.Loop.Tweens.Run(button, 0, 0, 0, _ => button.IsBusy = true, delay: SpinnerDelay);
    }

    /// <summary>Ends the wait. The sentence takes the place of the tip, so that the buttons stay where they are.
    /// </summary>
    public void ShowNotPaid(string sentence)
    {
        waiting?.Cancel();
        Frame.Body.IsDeaf = Frame.Main!.IsBusy = false;
        Frame.Second?.IsBusy = false;
        tip.ShowTrouble(sentence);
    }

    // later: the lines of challenges, quests, packs, the tournament and events, three in all at most
    protected virtual InfoLine[] GetAwards(PuzzlePrePlayModel model) =>
        model.StarGoal is { } goal ? [new("items/star", goal)] : [];

    private static int? Price(int amount) => amount == 0 ? null : Math.Abs(amount);

    private void Answer(PopupAction action)
    {
        if (!Frame.Body.IsDeaf)
            Raise(PopupClosed, action);
    }

    private void BuildHead(PuzzlePrePlayModel model)
    {
        stars = new(palette.Deep.WithAlpha(Stars.EmptyAlpha))
        {
            Anchor = new(0.5f, 0), AnchoredPosition = new(0, 24), Count = model.StarsEarned,
        };
        coinText = new("", "items/coin") { Anchor = Vector2.One, AnchoredPosition = new(-24, -130) };
        powerupParent = new();
        powerupSection = new() { Margins = default, Active = false, Children = [coinText, powerupParent] };
        Frame.FillHead(HeadHeight,
            new Surface
            {
                Box = SKRect.Create(30, 36, 124, 124), Color = Colors.Card, Corners = 32,
                Children = [new Picture(model.Heading.Kind.Icon) { Margins = new(20, 20, 20, 20) }],
            },
            new Text(model.Heading.Title, TextStyles.Title with { Color = palette.Deep, Vertical = TextAlign.Center })
            {
                Box = SKRect.Create(TextLeft, 22, 660, 70),
            },
            new Text(model.Heading.Byline, Line) { Box = SKRect.Create(TextLeft, 88, 680, 40) },
            new Text(model.TimeText, Line with { Weight = 700 }) { Box = SKRect.Create(TextLeft, 128, 540, 40) },
            stars, powerupSection);
    }

    private void ShowCard(InfoCard? card)
    {
        var content = new Node();
        var top = Measures.Space4;
        if (card is not null)
        {
            card.Box = SKRect.Create(0, 20, InnerWidth, card.Size.Y);
            top = card.Box.Bottom + 18;
            content.Add(card);
        }
        content.Add(tip = new() { Box = SKRect.Create(0, top, InnerWidth, TipCard.Height) });
        content.SizeDelta = new(0, tip.Box.Bottom);
        Frame.Content = content;
    }
}
