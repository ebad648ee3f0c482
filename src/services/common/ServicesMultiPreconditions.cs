/*
 * Lets the auth checks run in a row with others on one MultiPreconditions value, as
 * QOMService.LogEvents does before it reads IsSuccessful. Each method runs its namesake in
 * ServicesPreconditions, hands the result to CheckForFailure and returns what that gives back. The
 * value is a struct taken by ref, since a failure noted on a copy would be lost to the caller.
 */
using Norvo.Core.ErrorHandling;

namespace Norvo.Mvt.Services.Common;

/// <summary>The checks of <see cref="ServicesPreconditions"/> as part of a row of checks.</summary>
public static class ServicesMultiPreconditions
{
    /// <summary>
    /// The inner check is an argument, so it runs even when an earlier check of the row has failed.
    /// </summary>
    public static PreconditionsResult HasUserAuth(
        this ref MultiPreconditions preconditions, ServiceClientBase? serviceClient) =>
        preconditions.CheckForFailure(ServicesPreconditions.HasUserAuth(serviceClient));

    public static PreconditionsResult HasInternalAuth(
        this ref MultiPreconditions preconditions, ServiceClientBase? serviceClient) =>
        preconditions.CheckForFailure(ServicesPreconditions.HasInternalAuth(serviceClient));

    public static PreconditionsResult HasUserOrInternalAuth(
        this ref MultiPreconditions preconditions, ServiceClientBase? serviceClient) =>
        preconditions.CheckForFailure(ServicesPreconditions.HasUserOrInternalAuth(serviceClient));

    public static PreconditionsResult HasUserOrInternalAuth(
        this ref MultiPreconditions preconditions, ServiceClientBase? serviceClient, Pid? playerId) =>
        preconditions.CheckForFailure(ServicesPreconditions.HasUserOrInternalAuth(serviceClient, playerId));

    public static PreconditionsResult HasUserOrInternalAuth(
        this ref MultiPreconditions preconditions, ServiceClientBase? serviceClient, Juid? juid) =>
        preconditions.CheckForFailure(ServicesPreconditions.HasUserOrInternalAuth(serviceClient, juid));
}
