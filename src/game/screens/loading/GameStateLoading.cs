using Norvo.Authentication;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using Tqv.UI.Controllers;
using Tqv.UI.Views;

namespace Tqv.GameStates;

/// <summary>Stands between the sign-in and home.</summary>
public sealed class GameStateLoading : GameStateBase<GameModeLoadingContext>
{
    public override void OnAdd() => CreateView<LoadingView>(view => new LoadingController(
        new(Context.AuthenticationMethod, Context.IsAutoLogin, Context.LoginTask), view));
}

public sealed class GameModeLoadingContext : GameModeContextBase
{
    /// <summary>The player did nothing for it: he was here before.</summary>
    public bool IsAutoLogin;

    public AuthenticationMethod AuthenticationMethod;

    public required Task<Result<AccountDetails, IdentityErrorInfo>> LoginTask;
}
