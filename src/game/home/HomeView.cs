using Engine;
using Norvo.Core.JLogger;
using Norvo.UI;
using Norvo.UI.Widgets;
using Tqv.Core;

namespace Tqv.UI.Views;

/// <summary>The screen to which all others return: one panel at a time, and the tabs that lead to the others.
/// </summary>
public sealed class HomeView : DialogViewBase, IKeyHandler
{
    private const int OverTutorial = 3;

    private readonly Dictionary<PanelId, PanelViewBase> panelViews = [];
    private Node content = null!;
    private TabView tabView = null!;
    private PanelViewBase currentPanel = null!;
    private Tween? slide;

    /// <summary>Raised before the panels move, with the present one and the next.</summary>
    public event Action<PanelId, PanelId>? HandlePanelSelectionTracker;

    /// <summary>Beneath a full screen it stays open, but is not drawn and nothing in it ticks.</summary>
    public bool IsCovered { get => !content.Active; set => content.Active = !value; }

    protected override double OpenDuration => Motion.FadeIn;

    protected override double CloseDuration => Motion.FadeOut;

    /// <summary>Builds the panels and shows the home panel.</summary>
    public void Initialize(IReadOnlyList<HomePanelLine> panels)
    {
        content?.Destroy();
        Add(content = new() { Margins = default, BlocksPointer = true, Children = [new ValleyScene()] });
        tabView = new(panels) { Active = panels.Count > 1 };
        panelViews.Clear();
        foreach (var (index, line) in panels.Index())
        {
            var panel = line.View();
            panel.SetIndex(index);
            panel.Margins = new(0, 0, 0, tabView.Active ? BottomTabs.Height : 0);
            panel.Active = panel.IsPanelActive = line.Id == PanelId.Home;
            panelViews[line.Id] = panel;
            content.Add(panel);
        }
        content.Add(tabView);
        currentPanel = panelViews[PanelId.Home];
        tabView.SetTabAsSelected(PanelId.Home);
        tabView.OnPanelSelected += HandlePanelSelected;
    }

    public PanelViewBase GetPanel(PanelId panelId) => panelViews[panelId];

    public PanelId GetActivePanelId() => currentPanel.GetPanelId();

    public string GetActivePanel() => GetActivePanelId().ToString().ToLowerInvariant();

    public void SetTabNotifications() => tabView.SetTabNotifications();

    /// <summary>Also what is open already tells its panel that the player is back.</summary>
    public override void Open(Action? opened)
    {
        base.Open(opened);
        // later: ComplianceManager.CheckAndEnableUaTracker()
        currentPanel.OnShowing();
    }

    /// <summary>The two panels slide side by side, the way the bar runs.</summary>
    public void HandlePanelSelected(PanelId panelId)
    {
        if (!panelViews.TryGetValue(panelId, out var next))
        {
            Log<HomeView>.Warn("Home has no panel {0} yet.", panelId);
            return;
        }
        if (next == currentPanel)
            return;
        slide?.Cancel();
        var old = currentPanel;
        HandlePanelSelectionTracker?.Invoke(old.GetPanelId(), panelId);
        currentPanel = next;
        old.IsPanelActive = false;
        next.IsPanelActive = next.Active = true;
        Slide(old, next);
        next.OnShowing();
        tabView.SetTabAsUnSelected(old.GetPanelId());
        tabView.SetTabAsSelected(panelId);
        // later: the sticker of DailyBonusManager over the store's tab, and the banner of PowerUpShopBanner
    }

    public bool OnKey(KeyPress key)
    {
        if (key.Key != Key.Enter || Stage!.Keyboard.ShownFocus is not null)
            return false;
        currentPanel.HandleEnter();
        return true;
    }

    public void AdRewardGrant(int initialAmount, int finalAmount) =>
        currentPanel.HandleRewardGrant(initialAmount, finalAmount);

    /// <summary>Lifts the bar over a tutorial's veil, where it can be seen and not be pressed.</summary>
    public void HighlightPanelTabsOnTutorial(bool enable)
    {
        UIHelperManager.EnableCanvas(tabView, enable, OverTutorial);
        tabView.IsDeaf = enable;
    }

    protected override void Place(float shown) => Opacity = shown;

    private void Slide(PanelViewBase old, PanelViewBase next)
    {
        var side = next.PanelIndex < old.PanelIndex ? -1 : 1;
        Move(0);
        slide = Stage!.Loop.Tweens.Run(this, 0, 1, Motion.ScreenSlide, Move, Curves.EaseOutQuad, ended: _ =>
        {
            Move(1);
            old.OnHiding();
            old.Active = false;
        });

        // The window may be pulled wider meanwhile.
        void Move(float share)
        {
            old.AnchoredPosition = old.AnchoredPosition with { X = -side * share * Size.X };
            next.AnchoredPosition = next.AnchoredPosition with { X = side * (1 - share) * Size.X };
        }
    }
}
