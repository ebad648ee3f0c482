using LocalBackend.Players;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace LocalBackend.Requests;

/// <summary>Where the services say which paths they answer, and to whom.</summary>
internal sealed class Routes(IEndpointRouteBuilder endpoints, Pipeline pipeline, PlayerService players)
{
    public void Public(string method, string path, Func<Request, Answer> answer) =>
        endpoints.MapMethods(path, [method], context => pipeline.Serve(context, answer));

    /// <summary>The player is the one whose token the request bears; without a token that counts there is none of
    /// this.</summary>
    public void ForPlayer(string method, string path, Func<Request, Player, Answer> answer) =>
        Public(method, path, request => answer(request, request.Caller = players.CallerOf(request)));

    /// <summary>Answers what no other route does.</summary>
    public void Otherwise(Func<Request, Answer> answer) =>
        endpoints.MapFallback("{**path}", context => pipeline.Serve(context, answer));
}
