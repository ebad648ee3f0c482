using Norvo.Authentication.Command;
using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.Messaging;

namespace Norvo.Authentication;

/// <summary>Who plays, and everything that it takes to change that. Lives on the main thread.</summary>
public sealed partial class AuthenticationFlowContext : IDisposable
{
    private readonly WuxTokenExpirationWatcher expirationWatcher;
    private readonly Burst expired = new();
    private readonly Burst invalid = new();
    private bool tellsChanges = true;

    /// <summary>Who played when the game was last told of it.</summary>
    private AccountDetails? accountBeforeSilence;

    public AuthenticationFlowContext(
        AuthenticationFlowSettings settings, AccountStoreBase accountStore, SingularSsoTokenStoreBase ssoTokenStore,
        AuthenticationFlowTrackingBase tracking, IdentityServiceBase identityService,
        MessagingServiceBase messagingService, ServiceClientBase serviceClient,
        IReadOnlyList<LoginChannelBase> loginChannels, IApplicationLifecycleConsumer appLifecycleConsumer)
    {
        Settings = settings;
        AccountStore = accountStore;
        SsoTokenStore = ssoTokenStore;
        Tracking = tracking;
        IdentityService = identityService;
        MessagingService = messagingService;
        ServiceClient = serviceClient;
        LoginChannels = [.. loginChannels.Select(each => new LoginChannelTracked(each, tracking))];
        LoginChannelsByAuthMethod = LoginChannels.ToDictionary(each => each.AuthenticationMethod);
        CommandLauncher = new(this);
        expirationWatcher = new(settings, appLifecycleConsumer);
        serviceClient.AuthenticationFailed += TellEndOfSession;
    }

    public AuthenticationFlowSettings Settings { get; }

    public AccountStoreBase AccountStore { get; }

    public SingularSsoTokenStoreBase SsoTokenStore { get; }

    public IdentityServiceBase IdentityService { get; }

    public MessagingServiceBase MessagingService { get; }

    public AuthenticationFlowTrackingBase Tracking { get; }

    public ServiceClientBase ServiceClient { get; }

    public IReadOnlyList<LoginChannelBase> LoginChannels { get; }

    public IReadOnlyDictionary<AuthenticationMethod, LoginChannelBase> LoginChannelsByAuthMethod { get; }

    public CommandLauncher CommandLauncher { get; }

    /// <summary>Null when nobody is signed in.</summary>
    public AccountDetails? Account { get; private set; }

    /// <summary>Whether it is the account of a player who is being helped.</summary>
    public bool Impersonating { get; private set; }

    /// <summary>Goes up whenever somebody else plays, or nobody any more. What was begun before is outdated.</summary>
    public int PlayerChanges { get; private set; }

    public bool IsDisposed { get; private set; }

    private AuthenticationFlowCallbacksBase Callbacks => Settings.AuthenticationFlowCallbacks;

    /// <summary>Remembers the account, then lets requests speak for it, then tells the game.</summary>
    public void SaveAndSetSession(AccountDetails account)
    {
        AccountStore.Save(account);
        if (account is { UserAccount: { } person, SsoToken: { } token })
            SsoTokenStore.Save(new(person, token));
        SetSession(account, isImpersonated: false);
    }

    /// <summary>Remembers nothing.</summary>
    public void ImpersonateSession(AccountDetails account) => SetSession(account, isImpersonated: true);

    public void ClearSession()
    {
        var previous = Account;
        ServiceClient.SetSession(null);
        Impersonating = false;
        Account = null;
        PlayerChanges++;
        if (previous is not null)
            TellChange(null, previous);
        expirationWatcher.OnLogout();
    }

    /// <summary>Forgets an account, and signs it out if it is the present one.</summary>
    public async Task RemoveAccountCredentials(AccountDetails account)
    {
        if (account.InstallCredentials?.Identifier is not { } install)
            return;
        if (install == Account?.InstallCredentials?.Identifier)
        {
            (await CommandLauncher.Logout(silent: false, allDevices: false)).DropErrors();
            return;
        }
        AccountStore.Delete(install);
        DeleteSsoToken(account);
    }

    /// <summary>Leaves the token of anybody else.</summary>
    public void DeleteSsoToken(AccountDetails account)
    {
        if (account.UserAccount is { Id: var person } && person == SsoTokenStore.Get()?.UserAccount?.Id)
            SsoTokenStore.Delete();
    }

    /// <summary>Whether the game hears of changes. After a silence it hears of them as one step.</summary>
    public void SetAccountChangeNotificationStatus(bool status)
    {
        tellsChanges = status;
        if (!status)
            accountBeforeSilence = Account;
    }

    public Task OnWuxTokenExpired(AccountDetails? account) => expired.Tell(() => Callbacks.OnWuxTokenExpired(account));

    public Task OnWuxTokenInvalid(AccountDetails? account) => invalid.Tell(() => Callbacks.OnWuxTokenInvalid(account));

    public void Dispose()
    {
        IsDisposed = true;
        expirationWatcher.Dispose();
        ServiceClient.AuthenticationFailed -= TellEndOfSession;
    }

    private void SetSession(AccountDetails account, bool isImpersonated)
    {
        var previous = Account;
        Account = account;
        Impersonating = isImpersonated;
        if (account.InstallCredentials != previous?.InstallCredentials)
            PlayerChanges++;
        ServiceClient.SetSession(AuthenticationFlowUtils.ToUserSession(account));
        if (!isImpersonated && previous is { UserAccount: null } && previous.PlayerId != account.PlayerId)
            Tracking.AssociateAnonymousAccount($"{previous.PlayerId}");
        if (account != previous)
            TellChange(account, previous);
        expirationWatcher.OnNewTokenReceived(account.WuxToken);
    }

    private void TellChange(AccountDetails? current, AccountDetails? previous)
    {
        if (!tellsChanges)
            return;
        previous ??= accountBeforeSilence;
        accountBeforeSilence = null;
        if (current?.GameAccount is null || current.PlayerId != previous?.PlayerId)
            Callbacks.OnGameAccountChanged(current, previous);
        Callbacks.OnAccountDetailsUpdated(new(current, previous));
    }

    private void TellEndOfSession(object? sender, AuthenticationFailedEventArgs args) =>
        (args.PbrError == PbrError.AuthExpired ? OnWuxTokenExpired(Account) : OnWuxTokenInvalid(Account))
            .LogIfAnyErrors(Log<AuthenticationFlowContext>.Instance, "the game's answer to the end of the session");

    /// <summary>Requests fail together when a session ends; the game hears of it once.</summary>
    private sealed class Burst
    {
        private bool isBeingHandled;

        public async Task Tell(Func<Task> callback)
        {
            if (isBeingHandled)
                return;
            isBeingHandled = true;
            try
            {
                await callback();
            }
            finally
            {
                isBeingHandled = false;
            }
        }
    }
}
