using Norvo.Authentication;
using Tqv.UI.Controllers;
using Tqv.UI.Models;
using Tqv.UI.Views;

namespace Tqv.GameStates;

/// <summary>Where a new player begins.</summary>
public sealed class GameStateLogin : GameStateBase<GameModeLoginContext>
{
    public override void OnAdd() =>
        CreateView<LoginView>(view => new LoginController(new(Context.SsoTokenInfo), view));
}

public sealed class GameModeLoginContext : GameModeContextBase
{
    /// <summary>Somebody who can sign in to all our games, if this device knows one.</summary>
    public SsoTokenInfo? SsoTokenInfo;
}
