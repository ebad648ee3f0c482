using Engine;
using Norvo.Core.Tasks;
using static Tqv.Core.UIRoot;

namespace Tqv.Core;

/// <summary>Brings views onto the stage. They come hidden.</summary>
public sealed class ViewManager(AssetManager assetManager, UIRoot uiRoot)
{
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

    public int GetActiveOverlayCount() => uiRoot.GetActiveOverlayCount();
}
