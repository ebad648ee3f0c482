/*
 * Routes the app's account and sign-in requests and keeps the tables behind them. Create makes a
 * player with a device and signs them in at once. Later the device fetches a nonce and sends a
 * proof made with it, and Refresh, Invalidate and the recovery route do their work through Serve.
 * There InstallProof checks the proof and stores the answer, while Installs holds the devices and
 * Sessions the tokens. All of them work in the request's own transaction, request.Data.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using LocalBackend.Requests;

namespace LocalBackend.Identity;

/// <summary>Creates the players' accounts and signs them in. So far there are only guests, known by the secret of their
/// device.</summary>
internal sealed class IdentityService(Sessions sessions) : IService
{
    /// <summary>
    /// Seeds SQLite's AUTOINCREMENT counter for player, so the first account gets 100001.
    /// </summary>
    private const int LastBeforeFirst = 100_000;

    /// <summary>The social network under which our own accounts go.</summary>
    private const int Network = 47;

    public string Name => "players";

    /// <summary>
    /// The second step alters tables that the first creates, so their order must stay. A NOT NULL
    /// column added to a table needs a default, or SQLite refuses it. In nonce, request and answer
    /// stay null until InstallProof.Serve has used the nonce.
    /// </summary>
    public string[] Steps { get; } =
    [
        $"""
        CREATE TABLE player (id INTEGER PRIMARY KEY AUTOINCREMENT, created TEXT NOT NULL);
        INSERT INTO sqlite_sequence (name, seq) VALUES ('player', {LastBeforeFirst});
        CREATE TABLE session (
            token_hash TEXT PRIMARY KEY, player_id INTEGER NOT NULL, issued TEXT NOT NULL, ends TEXT NOT NULL);
        """,
        """
        ALTER TABLE player ADD type TEXT NOT NULL DEFAULT 'SINGLE';
        ALTER TABLE player ADD active INTEGER NOT NULL DEFAULT 1;
        ALTER TABLE player ADD deleted TEXT;
        ALTER TABLE session ADD install_id INTEGER;
        ALTER TABLE session ADD ended INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE session ADD contexts TEXT;
        CREATE TABLE install (
            id INTEGER PRIMARY KEY AUTOINCREMENT, player_id INTEGER NOT NULL, secret TEXT NOT NULL,
            created TEXT NOT NULL, last_seen TEXT, client_id TEXT, app_version TEXT);
        CREATE TABLE nonce (
            value TEXT PRIMARY KEY, install_id INTEGER NOT NULL, issued TEXT NOT NULL, request TEXT, answer TEXT);
        """,
    ];

    public void Map(Routes routes)
    {
        var app = $"wux/v2/app/{routes.AppId}/";
        routes.Public("POST", app + "account/create", Create);
        routes.Public("POST", app + "token/getNonce", request =>
            Envelope.Around(new JsonObject { ["nonce"] = InstallProof.IssueNonce(request) }));
        routes.Public("POST", app + "token/refresh/v3", Refresh);
        // The proof is the same as for a refresh, but this answer also carries the device's
        // credentials.
        routes.Public("POST", app + "account/recover_with_credentials/v2", request =>
            Serve(request, install => SignInWithSecret(request, install)));
        routes.Public("POST", app + "account/invalidate/v2", Invalidate);
        routes.Public("PUT", app + "account/info", TellAccount);
        routes.Public("POST", app + "account/recover", Recover);
        routes.Public("PUT", app + "account/game_account/exists", request =>
            TellExists(request, "game_account_exists"));
        routes.Public("PUT", app + "user_account/exists", request => TellExists(request, "user_account_exists"));
        routes.ForPlayer("POST", app + "accounts", ListAccounts);
        routes.Otherwise("wux/", _ => throw new Refusal(404, "wux.request.denied", "not available yet"));
        routes.Public("GET", "external/session", TellOwner);
    }

    public Answer Say(Refusal refusal) => Envelope.Around(refusal);

    /// <summary>
    /// Asks for no proof, since the device learns its secret only from this answer.
    /// </summary>
    private Answer Create(Request request)
    {
        _ = request.Fields.GetText("locale");
        if (request.Fields.Has("login"))
            throw new Refusal(400, "wux.invalid.auth.type", "So far there are only guests.");
        var player = request.Data.Query(
            $"INSERT INTO player (created) VALUES ({request.Now}) RETURNING id", row => row.GetInt32(0))[0];
        return Envelope.Around(SignInWithSecret(request, Installs.Create(request, player), isNew: true));
    }

    /// <summary>The token in the request may be over: the proof is what counts.</summary>
    private Answer Refresh(Request request)
    {
        _ = request.Fields.GetText("token");
        return Serve(request, install => SignIn(request, install));
    }

    private Answer Invalidate(Request request)
    {
        // Sent again, the request bears a token that it has ended itself.
        if (InstallProof.FindAnswer(request) is { } given)
            return Envelope.Around(given);
        // The token must still be open here, and the device proven in Serve must belong to the
        // same player: neither is enough alone.
        var caller = sessions.CallerOf(request);
        _ = request.Fields.GetText("locale");
        return Serve(request, install =>
        {
            if (install.PlayerId != caller.Id)
                throw new Refusal(403, "wux.auth.accessDenied", "This device is another player's.");
            // Comes before SignIn, because it ends the open sessions of the player and would end
            // the new one too. The player's other devices lose their tokens as well.
            Sessions.EndAll(request.Data, caller.Id, request.Now);
            return SignIn(request, install);
        });
    }

    /// <summary>
    /// Here the device sends the secret itself, not a hash. The checks run from left to right, so
    /// id and secret are read only for a guest login. FixedTimeEquals keeps the time from telling
    /// how much of the secret matched. Another type, an unknown device, a deleted account and a
    /// wrong secret all end in the same refusal.
    /// </summary>
    private Answer TellAccount(Request request)
    {
        var login = request.Fields.GetObject("login");
        if (login.GetText("type") == Sessions.GuestMethod
            && Installs.Find(request.Data, login.GetId("id")) is { } install
            && CryptographicOperations.FixedTimeEquals(
                Encoding.UTF8.GetBytes(login.GetText("secret")), Encoding.UTF8.GetBytes(install.Secret)))
        {
            Installs.NoteVisit(request, install);
            return Envelope.Around(new JsonObject { ["game_account"] = Describe(request, install.PlayerId) });
        }
        throw new Refusal(401, "wux.auth.invalidAccountCredentials", "There is no account with this login.");
    }

    /// <summary>No login but that of a device leads to an account, and that one needs no recovery.</summary>
    private static Answer Recover(Request request)
    {
        _ = request.Fields.GetObject("login");
        _ = request.Fields.GetText("locale");
        throw new Refusal(404, "wux.account.accountNotFound", "There is no account with this login.");
    }

    /// <summary>
    /// Looks nothing up: the answer is false whatever the login, and the name only picks the field
    /// that holds it.
    /// </summary>
    private static Answer TellExists(Request request, string name)
    {
        _ = request.Fields.GetObject("login");
        return Envelope.Around(new JsonObject { [name] = false });
    }

    /// <summary>One account for each login, or null: also where it is another player's.</summary>
    private Answer ListAccounts(Request request, Player player) => Envelope.Around(new JsonArray(
    [
        .. request.Fields.GetObjects("logins").Select(login =>
            login.GetText("type") == Sessions.GuestMethod
            && Installs.Find(request.Data, login.GetId("id"))?.PlayerId == player.Id
                ? Describe(request, player.Id)
                : null),
    ]));

    /// <summary>
    /// Takes the whole Authorization header as the token, without the scheme in front that CallerOf
    /// strips. The answer has no Envelope, and the player's number is a JSON number here but a text
    /// in Describe.
    /// </summary>
    private Answer TellOwner(Request request)
    {
        var (player, ends) = sessions.FindOwner(request, request.Authorization ?? "");
        return new JsonObject
        {
            ["playerId"] = player.Id, ["networkId"] = Network, ["expiration"] = ends.ToUnixTimeSeconds(),
        };
    }

    /// <summary>
    /// A repeated request gets its stored answer and the work is not run again, so no second
    /// session is opened. Otherwise InstallProof.Serve runs the work once the proof holds, and
    /// stores what it returns.
    /// </summary>
    private static Answer Serve(Request request, Func<Install, JsonObject> work) =>
        Envelope.Around(InstallProof.FindAnswer(request) ?? InstallProof.Serve(request, work));

    private JsonObject SignInWithSecret(Request request, Install install, bool isNew = false)
    {
        var answer = SignIn(request, install, isNew);
        answer.Insert(0, "install_credentials", new JsonObject
        {
            ["id"] = $"{install.Id}", ["secret"] = install.Secret, ["app_id"] = request.AppId,
        });
        return answer;
    }

    private JsonObject SignIn(Request request, Install install, bool isNew = false)
    {
        Installs.NoteVisit(request, install);
        return new JsonObject
        {
            ["game_account"] = Describe(request, install.PlayerId, isNew),
            ["wux_token"] = sessions.Open(request, install),
        };
    }

    /// <summary>
    /// Taking the first row needs one to exist: callers pass a player just inserted or found
    /// through Installs.Find, which joins player. "created" is not a time but tells whether this
    /// request made the account.
    /// </summary>
    private static JsonObject Describe(Request request, int player, bool isNew = false) => request.Data.Query(
        $"SELECT active, type FROM player WHERE id = {player}",
        row => new JsonObject
        {
            ["app_id"] = request.AppId,
            ["player_id"] = $"{player}",
            ["active"] = row.GetBoolean(0),
            ["created"] = isNew,
            ["type"] = row.GetString(1),
            ["logins"] = new JsonArray(),
        })[0];
}
