using Tqv.UI.Controllers;
using Tqv.UI.Views;

namespace Tqv.GameStates;

/// <summary>Tells that the network is missing, or what came of that.</summary>
public sealed class GameStateNoInternet : GameStateBase<GameModeNoInternet>
{
    public override void OnAdd() => CreateView<NoInternetConnectionView>(
        view => new NoInternetConnectionController(new(Context.TaskCompletionSource), view, Context));

    protected override void Abandon() => Context.TaskCompletionSource.TrySetResult(false);
}

public sealed class GameModeNoInternet : GameModeContextBase
{
    /// <summary>Ends when the player goes on.</summary>
    public TaskCompletionSource<bool> TaskCompletionSource = new();

    /// <summary>Whether it says that the game is out of reach; else <see cref="failMessage"/>.</summary>
    public bool ShowGeneric;

    /// <summary>Empty for a puzzle that couldn't be downloaded.</summary>
    public string failMessage = "";
}
