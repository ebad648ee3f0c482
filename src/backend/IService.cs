using LocalBackend.Identity;
using LocalBackend.Requests;

namespace LocalBackend;

/// <summary>One of the servers that the game talks to, with a folder of its own and a line in
/// <see cref="Backend"/>.</summary>
internal interface IService
{
    /// <summary>Under this name the file remembers which steps are done.</summary>
    string Name { get; }

    /// <summary>The SQL by which the service's tables came to be. Each step runs once for every file there is, so an
    /// old one is never changed: a new table or column is a new step at the end.</summary>
    string[] Steps => [];

    void Map(Routes routes) { }

    /// <summary>The player whose session a request bears; without one it is refused.</summary>
    Player FindCaller(Request request, Sessions sessions) => sessions.CallerOf(request);

    /// <summary>Puts a refusal into the form that the service's clients expect.</summary>
    Answer Say(Refusal refusal) => Status.Error(refusal);
}
