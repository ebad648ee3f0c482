using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Tqv.GameStates;

namespace Tqv.Core;

/// <summary>The stack of all screens and pop-ups; what is on top is the current one. Each screen adds the helpers that
/// open it, as static methods in a file of its own folder.</summary>
public sealed partial class GameStateManager(Features features) : IDisposable
{
    /// <summary>The topmost comes last.</summary>
    private readonly List<IGameState> states = [];

    private bool isDisposed;

    /// <summary>Raised when a screen has come all the way in, and when one begins to leave.</summary>
    public event Action? CoverChanged;

    private IGameState? Top => states.LastOrDefault();

    private IEnumerable<IGameState> FromTop => states.AsEnumerable().Reverse();

    /// <param name="activated">Called when the player can see it.</param>
    public void Add<TGameMode, TGameModeContext>(TGameModeContext context, Action? activated = null)
        where TGameMode : GameStateBase<TGameModeContext>, new()
        where TGameModeContext : GameModeContextBase
    {
        var state = new TGameMode { Context = context };
        if (Top is { AlwaysActive: false } covered && context.DeactivatesPreviousGameMode)
            covered.OnDeactivate(null);
        states.Add(state);
        state.OnAdd();
        state.OnActivate(activated);
    }

    /// <summary>The state below is active again at once; the removed one goes when it has closed.</summary>
    /// <param name="deactivated">Called then.</param>
    public void Pop(Action? deactivated = null)
    {
        if (Top is { } state)
            Remove(state, deactivated);
    }

    /// <summary>As <see cref="Pop"/>, wherever the state is.</summary>
    public void Remove(IGameState state, Action? deactivated = null)
    {
        var place = states.IndexOf(state);
        if (place < 0)
            return;
        var wasOnTop = state == Top;
        states.RemoveAt(place);
        state.OnDeactivate(() =>
        {
            EventsUtil.SafeInvoke(deactivated, Log<GameStateManager>.Instance);
            state.OnRemove();
        });
        (wasOnTop ? Top : states.ElementAtOrDefault(place - 1))?.OnActivate(null);
    }

    /// <summary>Waits for no motion, and activates nothing.</summary>
    public void PopAll()
    {
        while (Top is { } state)
        {
            states.Remove(state);
            state.OnDeactivate(null);
            state.OnRemove();
        }
    }

    /// <summary>Without a state of this class nothing happens.</summary>
    public void PopUntil<T>() where T : IGameState
    {
        while (Contains<T>() && !Current<T>())
            Pop();
    }

    public void PopUntilAndIncluding<T>() where T : IGameState
    {
        PopUntil<T>();
        CheckAndPopCurrent<T>();
    }

    /// <summary>How a screen or pop-up closes itself.</summary>
    public void CheckAndPopCurrent<T>() where T : IGameState
    {
        if (Current<T>())
            Pop();
    }

    public bool Current<T>() where T : IGameState => Top is T;

    public bool Contains<T>() where T : IGameState => GetGameMode<T>() is not null;

    /// <summary>The topmost of this class.</summary>
    public T? GetGameMode<T>() where T : IGameState => FromTop.OfType<T>().FirstOrDefault();

    /// <summary>Closes the topmost of this class and leaves it where it is.</summary>
    public bool DeactivateSpecificGameMode<T>() where T : IGameState
    {
        var state = GetGameMode<T>();
        state?.OnDeactivate(null);
        return state is not null;
    }

    public bool IsCovered(IGameState state) =>
        FromTop.TakeWhile(above => above != state).Any(static above => above.CoversAll);

    internal void TellCoverChanged() => CoverChanged?.Invoke();

    public bool IsCurrentStateAnOverlay() => Top is { Overlay: true };

    /// <summary>While it is true the back key, timers and all that opens by itself wait.</summary>
    public bool IsPopUpActive() => IsCurrentStateAnOverlay() || features.IsAgeGateShowing();

    /// <summary>What analytics call the present screen; empty if they have no name for it.</summary>
    public string GettrackingPhylumForScreen() => FromTop
        .Select(static state =>
            (state as GameStateHome)?.GetActivePanelId() ?? GameStateTable.Find(state.GetType().Name)?.TrackingName)
        .FirstOrDefault(static name => name is not null) ?? "";

    public void Dispose()
    {
        if (isDisposed)
            return;
        isDisposed = true;
        PopAll();
    }
}
