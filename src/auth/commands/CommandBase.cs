using Norvo.Core.ErrorHandling;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.Messaging;

namespace Norvo.Authentication.Command;

/// <summary>One operation on the player's account. It is made anew for each run, and whatever it throws becomes a
/// failure.</summary>
public abstract class CommandBase<T, TError>
{
    private AuthenticationFlowContext? context;
    private int playerChanges;

    public abstract TError PreconditionError { get; }

    public abstract TError CanceledOperationError { get; }

    public abstract TError ExceptionError { get; }

    protected AuthenticationFlowContext Context => context!;

    /// <summary>Whether somebody else plays by now, or nobody any more.</summary>
    protected bool IsOutdated => Context.IsDisposed || Context.PlayerChanges != playerChanges;

    protected AccountDetails? Account => Context.Account;

    protected AuthenticationFlowSettings Settings => Context.Settings;

    protected AccountStoreBase AccountStore => Context.AccountStore;

    protected SingularSsoTokenStoreBase SsoTokenStore => Context.SsoTokenStore;

    protected IdentityServiceBase IdentityService => Context.IdentityService;

    protected MessagingServiceBase MessagingService => Context.MessagingService;

    protected AuthenticationFlowTrackingBase Tracking => Context.Tracking;

    protected ServiceClientBase ServiceClient => Context.ServiceClient;

    protected IReadOnlyList<LoginChannelBase> LoginChannels => Context.LoginChannels;

    protected IReadOnlyDictionary<AuthenticationMethod, LoginChannelBase> LoginChannelsByAuthMethod =>
        Context.LoginChannelsByAuthMethod;

    protected bool Impersonating => Context.Impersonating;

    protected CommandLauncher CommandLauncher => Context.CommandLauncher;

    public async Task<Result<T, TError>> Execute(AuthenticationFlowContext context)
    {
        this.context = context;
        playerChanges = context.PlayerChanges;
        if (!Preconditions.False(context.IsDisposed, "IsDisposed"))
            return Result<T, TError>.Error(PreconditionError);
        try
        {
            return await OnExecute();
        }
        catch (OperationCanceledException cancellation)
        {
            return Result<T, TError>.Error(
                CanceledOperationError, "Operation Canceled", exception: cancellation);
        }
        catch (Exception trouble)
        {
            return Result<T, TError>.Error(ExceptionError, "Unexpected Exception", exception: trouble);
        }
    }

    protected abstract Task<Result<T, TError>> OnExecute();
}
