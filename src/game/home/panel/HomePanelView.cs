using System.Numerics;
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Core;
using static Tqv.UI.Models.HomePanelModel;

namespace Tqv.UI.Views;

/// <summary>The header, below it the sections on a page that scrolls, and the foot where they leave room.</summary>
public sealed class HomePanelView : PanelViewBase
{
    private const float Side = Measures.Space4;
    private const float Top = 40;
    private const float Gap = Measures.Space3;
    private const double RevealDelay = 1.5;

    private readonly Dictionary<string, Node> sections = [];
    private readonly Node content = new();
    private readonly ScrollArea area = new()
    {
        AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 1), Pivot = new(0.5f, 0),
        SizeDelta = new(Canvas.UprightPage.X, -HomeHeader.Height),
    };
    private Tween? scroll;

    /// <param name="hasPanel">Says to which panels the header may lead; by default to those that home has.</param>
    public HomePanelView(Func<PanelId, bool>? hasPanel = null)
    {
        hasPanel ??= HomePanels.Has;
        Header = new(
            hasPanel(PanelId.Profile) ? () => ProfilePressed?.Invoke() : null,
            hasPanel(PanelId.Store) ? () => CoinPressed?.Invoke() : null);
        area.Content = content;
        Children = [Foot, Header, area];
        Attach(new Watch(this));
    }

    /// <summary>True when the window is in sight again, false when the player comes from elsewhere in the game.
    /// </summary>
    public event Action<bool>? OnEnterView;

    /// <summary>Raised only while the panel can be seen.</summary>
    public event Action? SecondPassed;

    /// <summary>Enter, while no control has the focus.</summary>
    public event Action? EnterPressed;

    public event Action? CoinPressed;

    public event Action? ProfilePressed;

    public HomeHeader Header { get; }

    public HomeFoot Foot { get; } = new();

    /// <summary>The names of the sections that show, from top to bottom.</summary>
    public IEnumerable<string> ShownSections => Shown.Select(static section => section.Name);

    private IEnumerable<Node> Shown => content.Children.Where(static section => section.Active);

    public override PanelId GetPanelId() => PanelId.Home;

    public override void OnShowing() => OnEnterView?.Invoke(false);

    public void OnResume() => OnEnterView?.Invoke(true);

    public override void HandleEnter() => EnterPressed?.Invoke();

    public override void HandleRewardGrant(int startAmount, int finalAmount)
    {
        UpdateCoins(startAmount);
        GameMvt.Instance.ViewManager.ShowCoinAnim(Header.Coins, startAmount, finalAmount, Header.Coins);
    }

    public void UpdateCoins(int coinBalance) => Header.Coins.Text = FormattableString.Invariant($"{coinBalance}");

    /// <summary>Builds it when it is first asked for. It shows from the next <see cref="ShowSections"/> on.</summary>
    public Node GetSection(HomeSectionLine line)
    {
        if (sections.TryGetValue(line.Name, out var section))
            return section;
        section = sections[line.Name] = line.View!();
        section.Name = line.Name;
        section.Active = false;
        content.Add(section);
        return section;
    }

    /// <summary>Stacks these, each as high as it is now, and hides all others.</summary>
    public void ShowSections(IReadOnlyList<Node> shown)
    {
        foreach (var section in sections.Values)
            section.Active = shown.Contains(section);
        var top = Top;
        foreach (var (place, section) in shown.Index())
        {
            section.Order = place;
            section.Box = SKRect.Create(Side, top, Canvas.UprightPage.X - 2 * Side, section.Size.Y);
            top += section.Size.Y + Gap;
        }
        content.SizeDelta = new(0, top);
        FitFoot();
    }

    /// <summary>It may lie beyond either end of the page.</summary>
    public float GetScrollToSectionHeight(HomeSection section, ScrollType scrollType)
    {
        var name = HomeSections.All.FirstOrDefault(line => line.Section == section)?.Name;
        var top = Shown.FirstOrDefault(each => each.Name == name)?.Box.Top ?? Top;
        return top - Top - area.Size.Y * (int)scrollType / 2;
    }

    /// <summary>Scrolls to this distance from the top, but never beyond an end of the page.</summary>
    public void ScrollBy(float scrollBy, double duration, double delay = 0)
    {
        scroll?.Cancel();
        var target = Math.Clamp(scrollBy, 0, Math.Max(0, content.Size.Y - area.Size.Y));
        if (duration <= 0)
            ScrollTo(target);
        else if (target != content.AnchoredPosition.Y)
            scroll = Stage!.Loop.Tweens.Run(
                this, content.AnchoredPosition.Y, target, duration, ScrollTo, Curves.EaseOutQuad, delay);
    }

    /// <summary>Shows the streak at the top for a moment, then moves on to what lies below it.</summary>
    public void ScrollStreakInfoAnimation(double duration)
    {
        ScrollBy(0, 0);
        ScrollBy(Shown.First().Size.Y + Gap, duration, RevealDelay);
    }

    public void EnableScroll(bool enable) => area.View.Enabled = enable;

    private void ScrollTo(float distance) => area.View.SetContentAnchoredPosition(new Vector2(0, distance));

    private void FitFoot() => Foot.Active = area.Size.Y - (content.Size.Y - Gap) >= HomeFoot.Height;

    /// <summary>Tells the panel the seconds and its size.</summary>
    private sealed class Watch(HomePanelView panel) : Component, ITicking
    {
        private double passed;

        public void Tick(double seconds)
        {
            if ((passed += seconds) < 1)
                return;
            passed--;
            panel.SecondPassed?.Invoke();
        }

        protected override void OnRectangleChanged() => panel.FitFoot();
    }
}
