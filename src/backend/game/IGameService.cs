using System.Text.Json.Nodes;
using LocalBackend.Identity;
using LocalBackend.Requests;

namespace LocalBackend.Game;

/// <summary>A part of the game server, which has sessions of its own and its own way to refuse.</summary>
internal interface IGameService : IService
{
    Player IService.FindCaller(Request request, Sessions sessions) => GameSessions.CallerOf(request);

    /// <summary>To the game 403, 404, 410, 417, 423 and 502 to 504 mean other things here, so none of them is said.
    /// </summary>
    Answer IService.Say(Refusal refusal)
    {
        var (status, name) = refusal.Category switch
        {
            Sessions.NoToken or Sessions.Expired or Sessions.Ended or Sessions.NoPlayer => (401, "no_session"),
            Refusal.BadField or Refusal.BadBody => (refusal.Status, "bad_request"),
            Refusal.NotTheGame or Refusal.NoPlayersApp => (422, "not_allowed"),
            Refusal.Unavailable => (500, "unavailable"),
            _ => (refusal.Status, refusal.Category),
        };
        return new Refusal(status, name, refusal.Message)
            .Say(new JsonObject { ["error"] = name, ["message"] = refusal.Message });
    }
}
