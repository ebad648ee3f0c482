using LocalBackend.Identity;

namespace LocalBackend.Requests;

/// <summary>Where the services say which paths they answer, and to whom.</summary>
internal sealed class Routes
{
    private readonly List<Route> routes = [];
    private readonly Sessions sessions;
    private IService? mapped;

    public Routes(int appId, IEnumerable<IService> services, Sessions sessions)
    {
        AppId = appId;
        this.sessions = sessions;
        foreach (var service in services)
        {
            mapped = service;
            service.Map(this);
        }
    }

    public int AppId { get; }

    public void File(string path, Func<Request, Answer> answer) => Add("GET", path, answer, isFile: true);

    public void Public(string method, string path, Func<Request, Answer> answer) => Add(method, path, answer);

    /// <summary>The player is the one whose token the request bears; without a token that counts there is none of
    /// this. Whether he may have what the path names is the service's business.</summary>
    public void ForPlayer(string method, string path, Func<Request, Player, Answer> answer) =>
        Add(method, path, request => answer(request, request.Route.Service.FindCaller(request, sessions)));

    /// <summary>For what must not happen again when the same request does.</summary>
    /// <param name="forGood">Whether that holds for longer than a day.</param>
    public void ForPlayerOnce(string method, string path, Func<Request, Player, Answer> answer, bool forGood = false) =>
        ForPlayer(method, path, (request, player) => request.Id is { } id
            ? AnsweredRequests.AnswerOnce(request, player, id, forGood, () => answer(request, player))
            : answer(request, player));

    /// <summary>Answers what no route before does.</summary>
    public void Otherwise(string folder, Func<Request, Answer> answer) => Add(null, folder + "**", answer);

    public Route Find(string method, string[] path) => routes.First(route => route.Fits(method, path));

    private void Add(string? method, string path, Func<Request, Answer> answer, bool isFile = false) =>
        routes.Add(new(mapped!, method, path.Split('/'), answer, isFile));
}
