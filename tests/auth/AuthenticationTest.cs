/*
 * Gives sign-in tests a device, recording helpers and an identity server with scripted answers.
 * The constructor sets AnswerAsUsual and calls Start, which opens the folder and builds the stores
 * and the Flow on it. A test that calls Start again plays a restart: folder, Preferences and the
 * server's installs stay, while stores and Flow are new. Tests replace Services.Answer to change
 * what the server says, then look at Asked, Track and Callbacks.
 */
using System.Text.Json.Nodes;
using Engine;
using Engine.Tests;
using Norvo.Core;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.Tests;

namespace Norvo.Authentication.Tests;

/// <summary>A device, and an identity server that knows its guests: the first is player 101 with install 1.</summary>
public abstract class AuthenticationTest : ServicesTest
{
    private readonly TestFolder place = new();
    /// <summary>
    /// Install ids the server has given out, "1", "2" and so on; the count also yields the next
    /// number.
    /// </summary>
    private readonly HashSet<string> installs = [];
    private DataFolder? folder;
    private LoginChannelBase[] channels = [];

    protected AuthenticationTest()
    {
        // Must come before Start, because the flow built there takes Tracking, which wraps Track.
        Track = new(ServiceClient);
        Services.Answer = AnswerAsUsual;
        Start();
    }

    protected RecordingCallbacks Callbacks { get; } = new();

    protected RecordingTrackService Track { get; }

    protected InMemoryPreferences Preferences { get; } = new();

    protected ApplicationLifecycle Lifecycle { get; } = new();

    protected SecretStore Secrets { get; private set; } = null!;

    protected AccountStorePreferences Accounts { get; private set; } = null!;

    protected SingularSsoTokenStoreBase Persons { get; private set; } = null!;

    protected AuthenticationFlow Flow { get; private set; } = null!;

    /// <summary>The inside of another flow on the same device.</summary>
    protected AuthenticationFlowContext Context => new(
        Settings, Accounts, Persons, Tracking, Identity, Messaging, ServiceClient, channels, Lifecycle);

    protected RecordingMessagingService Messaging { get; } = new();

    protected AuthenticationFlowTracking Tracking => new(Track);

    protected new AuthenticationFlowSettings Settings => new AuthenticationFlowSettings.Builder(Callbacks).Build();

    private IdentityService Identity => new(ServiceClient, ServiceEnvironment.Production);

    /// <summary>Last part of the paths that were asked for.</summary>
    protected IEnumerable<string> Asked => Services.Requests.Select(each => each.Path.Split("/app/7/")[^1]);

    public override void Dispose()
    {
        // Goes from user to used: the flow works on stores in the folder, and the folder was
        // opened from the place.
        Flow.Dispose();
        folder?.Dispose();
        place.Dispose();
        base.Dispose();
    }

    /// <summary>What the program does at each start; the one before may have been killed.</summary>
    protected void Start(params LoginChannelBase[] channels)
    {
        this.channels = channels;
        // The old folder is released before the place is opened again. The old Flow gets no chance
        // to finish, just as in a killed program.
        folder?.Dispose();
        folder = place.Open();
        Secrets = new(folder);
        Accounts = new(Secrets, Preferences, "7");
        Persons = new SingularSsoTokenStoreWrappingMultiple(new SsoTokenStorePreferences(Secrets, Preferences, "7"));
        // ServiceClient outlives a start, so the session of the run before has to be taken from
        // it.
        ServiceClient.SetSession(null);
        Flow = new(
            Settings, Accounts, Persons, Tracking, Identity, Messaging, ServiceClient, channels, Lifecycle);
    }

    protected Result<AccountDetails, IdentityErrorInfo> Login() => Await(Flow.Login(frictionlessRecoveryEnabled: true));

    /// <summary>
    /// Creating adds an install: the first is 1 with player 101, the next 2 with player 102. Other
    /// requests must name a known install in their body, or they get a 404; a known one gets a
    /// nonce or its account.
    /// </summary>
    protected ServerAnswer AnswerAsUsual(ServerRequest request)
    {
        if (request.Path.EndsWith("/account/create"))
        {
            installs.Add($"{installs.Count + 1}");
            return Data(Account(installs.Count, isNew: true));
        }
        var install = (string?)JsonNode.Parse(request.Body)!["install_credentials_id"];
        return install is null || !installs.Contains(install) ? Error("wux.account.accountNotFound", 404)
            : request.Path.EndsWith("/token/getNonce") ? Data("""{"nonce":"n"}""")
            : Data(Account(int.Parse(install), isNew: false));
    }

    /// <summary>
    /// The json is pasted in as it is, so it must be a complete JSON value.
    /// </summary>
    protected static ServerAnswer Data(string json) =>
        new($$"""{"success":true,"http_code":200,"data":{{json}},"status_code":0}""");

    /// <summary>
    /// The status goes into the body and the HTTP answer alike. The detail is pasted unquoted, so a
    /// text needs its own quotes.
    /// </summary>
    protected static ServerAnswer Error(string category, int status = 400, string detail = "null") => new(
        $$$"""
        {"success":false,"http_code":{{{status}}},"status_code":9,
        "error_data":{"code":9,"detail":{{{detail}}},"category":"{{{category}}}","message":"no"}}
        """, status);

    /// <summary>
    /// Known installs are refused from here on, and the next account created is install 1 again.
    /// </summary>
    protected void ForgetInstalls() => installs.Clear();

    /// <summary>
    /// The secret is sent for a new account alone, so the device has to keep it. Token and issue
    /// time carry the request count, which makes the token of a later request the newer one.
    /// </summary>
    private string Account(int install, bool isNew)
    {
        var credentials = $$""" "install_credentials":{"id":"{{install}}","secret":"geheim","app_id":7}, """;
        return $$"""
            { {{(isNew ? credentials : "")}}
            "game_account":{"app_id":7,"player_id":"{{100 + install}}","active":true,"type":"SINGLE","logins":[]},
            "wux_token":{"token":"t{{Services.Requests.Count}}","issued_at":"{{Services.Requests.Count}}",
            "expires_at":"2592000","auth_context":["INSTALL_CREDENTIALS"]} }
            """;
    }
}
