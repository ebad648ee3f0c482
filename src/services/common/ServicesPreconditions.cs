/*
 * Tells whether a service client has the auth that a request needs, and whether the player named
 * with it fits that auth. A missing client is a failed check, not an exception. The overloads that
 * take a player first go through the one that takes the client alone.
 */
using Norvo.Core.ErrorHandling;

namespace Norvo.Mvt.Services.Common;

/// <summary>Checks before a request. Under user auth the token names the player, so nobody else may be named; under
/// internal auth somebody must be.</summary>
public static class ServicesPreconditions
{
    public static PreconditionsResult HasUserAuth(ServiceClientBase? serviceClient) =>
        Preconditions.True(serviceClient?.HasUserAuth == true, "serviceClient does not have user auth.");

    public static PreconditionsResult HasInternalAuth(ServiceClientBase? serviceClient) =>
        Preconditions.True(serviceClient?.HasInternalAuth == true, "serviceClient does not have internal auth.");

    public static PreconditionsResult HasUserOrInternalAuth(ServiceClientBase? serviceClient)
    {
        // Returned as it is on failure, so the caller learns that the client is missing, not that
        // its auth is.
        var isThere = Preconditions.NotNull(serviceClient, nameof(serviceClient));
        return isThere
            ? Preconditions.True(
                serviceClient!.HasUserAuth || serviceClient.HasInternalAuth,
                "serviceClient has user or internal auth.")
            : isThere;
    }

    /// <summary>
    /// The type argument is needed: without it the call would pick this very overload and recurse
    /// without end.
    /// </summary>
    public static PreconditionsResult HasUserOrInternalAuth(ServiceClientBase? serviceClient, Pid? playerId) =>
        HasUserOrInternalAuth<Pid>(serviceClient, playerId);

    public static PreconditionsResult HasUserOrInternalAuth(ServiceClientBase? serviceClient, Juid? juid) =>
        HasUserOrInternalAuth<Juid>(serviceClient, juid);

    /// <summary>Nothing and dots lead to another path, however they are escaped.</summary>
    public static PreconditionsResult IsPathSegment(string? name, string what) =>
        Preconditions.False(name is null or "" or "." or "..", "{0} can't be named in a path.", what);

    private static PreconditionsResult HasUserOrInternalAuth<T>(ServiceClientBase? serviceClient, T? named)
        where T : struct
    {
        var hasAuth = HasUserOrInternalAuth(serviceClient);
        // User auth is asked first and decides if both are there: a named player then fails, while
        // with internal auth alone null fails.
        return !hasAuth ? hasAuth
            : serviceClient!.HasUserAuth ? Preconditions.NullStruct(named)
            : Preconditions.NotNullStruct(named);
    }
}
