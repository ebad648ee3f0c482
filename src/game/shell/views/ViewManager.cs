using Engine;
using Norvo.Core.Tasks;
using Norvo.UI;
using Norvo.UI.Widgets;
using Tqv.UI.Views;
using static Tqv.Core.UIRoot;

namespace Tqv.Core;

/// <summary>Brings views onto the stage, hidden. The few that all screens share it makes when they are needed first.
/// </summary>
public sealed class ViewManager(AssetManager assetManager, UIRoot uiRoot)
{
    private ToastManager Toast => field ??= CreateShared<ToastManager>(AssetManifest.ToastMessagePrefabPath, 0);

    private ScreenBlock ScreenBlock => field ??= CreateShared<ScreenBlock>(AssetManifest.ScreenBlockPrefabPath, 1);

    private CoinAnim CoinAnim => field ??= CreateShared<CoinAnim>(AssetManifest.CoinAnimPrefabPath, 2);

    private ErrorPopUp ErrorPopUp => field ??= CreateShared<ErrorPopUp>(AssetManifest.ErrorPopUpPrefabPath, 3);

    /// <param name="parent">By default the layer of the screens.</param>
    public T CreateView<T>(Func<T> prefab, Node? parent = null) where T : Node
    {
        var view = prefab();
        view.Active = false;
        (parent ?? uiRoot.GetCanvas(CanvasLayer.Default)).Add(view);
        return view;
    }

    public T CreateView<T>(Func<T> prefab, CanvasLayer canvasLayer) where T : Node =>
        CreateView(prefab, uiRoot.GetCanvas(canvasLayer));

    /// <summary>Fails when there is no such template or it can't be built; then there is no view either.</summary>
    public Task<T> CreateView<T>(string prefabPath, Node? parent = null) where T : Node =>
        assetManager.LoadAssetAsync<T>(prefabPath)
            .CallbackOrForwardErrors(loaded => CreateView(loaded.Result, parent));

    public Task<T> CreateView<T>(string prefabPath, CanvasLayer canvasLayer) where T : Node =>
        CreateView<T>(prefabPath, uiRoot.GetCanvas(canvasLayer));

    public void ShowToast(MessageState state, string message, float showTime, MessageType type) =>
        Toast.ShowMessage(state, message, showTime, type);

    /// <summary>Shows a message for the usual time.</summary>
    public void ShowToast(string message) =>
        ShowToast(MessageState.ShowAndHide, message, (float)Motion.ToastStay, MessageType.Feedback);

    public bool IsToastActive() => Toast.CheckToastActive();

    /// <summary>Keeps the player from doing anything, and hides the banner as long.</summary>
    public void SetScreenBlock(bool state, float opacity)
    {
        SetScreenBlockOverlay(state, opacity);
        // later: AdManager.canShowBanner, AdManager.ChangeBannerVisibility(!state)
    }

    public void SetScreenBlockOverlay(bool state, float opacity) => ScreenBlock.SetState(state, opacity);

    /// <summary>Coins fly to the target, and the number on it counts up.</summary>
    public void ShowCoinAnim(Node? target, int startAmount, int finalAmount, Pill? coinText) =>
        CoinAnim.Play(target, startAmount, finalAmount, coinText);

    public void ShowErrorPopUp(string message) => ErrorPopUp.Initialize(message);

    public int GetActiveOverlayCount() => uiRoot.GetActiveOverlayCount();

    private T CreateShared<T>(string path, int order) where T : Node
    {
        var view = CreateView(assetManager.LoadAsset<T>(path)!, uiRoot.Utilities);
        view.Order = order;
        return view;
    }
}
