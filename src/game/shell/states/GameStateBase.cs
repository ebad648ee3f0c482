using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Tqv.Core;
using Tqv.UI.Views;
using Tqv.Utility;

namespace Tqv.GameStates;

/// <summary>A screen or pop-up: it brings its view, opens and closes it, and takes the rest from its line in the
/// <see cref="GameStateTable"/>.</summary>
public abstract class GameStateBase<TContext> : IGameState where TContext : GameModeContextBase
{
    private bool isActive;
    private bool isRemoved;
    private DialogViewBase? view;
    private IDisposable? controller;
    private Action? whenOpen;

    /// <summary>There from <see cref="OnAdd"/> on.</summary>
    public TContext Context { get; set; } = null!;

    public bool Overlay { get; set; }

    public bool AlwaysActive => Row.AlwaysActive;

    public bool CoversAll { get; private set; }

    protected virtual GameStateRow Row => GameStateTable.Find(GetType().Name)
        ?? throw new InvalidOperationException($"{GetType().Name} has no line in the table of states.");

    /// <summary>What the player reads when it can't be shown.</summary>
    protected virtual string FailureMessage => ErrorMessages.UnknownErrorOccurred;

    /// <summary>Calls <see cref="CreateView{TView}"/>.</summary>
    public abstract void OnAdd();

    public virtual void OnActivate(Action? activated)
    {
        isActive = true;
        if (view is not null)
            Open(view, activated);
        else
            whenOpen = activated;
    }

    public virtual void OnDeactivate(Action? deactivated)
    {
        isActive = false;
        Cover(false);
        if (view is not null)
            view.Close(deactivated);
        else
            deactivated?.Invoke();
    }

    public virtual void OnRemove()
    {
        isRemoved = true;
        controller?.Dispose();
        view?.Destroy();
    }

    /// <param name="build">Makes the screen's model and controller, once its view is there in a later tick.</param>
    protected void CreateView<TView>(Func<TView, IDisposable?> build) where TView : DialogViewBase =>
        GameMvt.Instance.ViewManager.CreateView<TView>(Context.ViewPrefabPath ?? Row.Template ?? "", Row.Layer)
            .Callback(loaded => Take(loaded, build))
            .LogIfAnyErrors(Log<GameStateManager>.Instance, Row.Name);

    /// <summary>Answers whoever waits for the player, because the screen can't be shown.</summary>
    protected virtual void Abandon() { }

    private void Take<TView>(Task<TView> loaded, Func<TView, IDisposable?> build) where TView : DialogViewBase
    {
        if (isRemoved)
        {
            if (loaded.IsCompletedSuccessfully)
                loaded.Result.Destroy();
            return;
        }
        try
        {
            var loadedView = loaded.GetAwaiter().GetResult();
            view = loadedView;
            controller = build(loadedView);
            if (isRemoved)
                controller?.Dispose();
        }
        catch (Exception exception)
        {
            Fail(exception);
            return;
        }
        Overlay = Row.IsPopup;
        if (isActive)
            Open(view, whenOpen);
    }

    private void Open(DialogViewBase dialog, Action? opened) => dialog.Open(() =>
    {
        Cover(!Row.IsPopup);
        opened?.Invoke();
    });

    private void Cover(bool coversAll)
    {
        if (CoversAll == coversAll)
            return;
        CoversAll = coversAll;
        GameMvt.Instance.GameStateManager.TellCoverChanged();
    }

    private void Fail(Exception exception)
    {
        Log<GameStateManager>.Error(exception, "{0} can't be shown.", Row.Name);
        GameMvt.Instance.GameStateManager.Remove(this);
        GameMvt.Instance.ViewManager.ShowToast(FailureMessage);
        Abandon();
    }
}
