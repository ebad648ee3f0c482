using Norvo.Authentication;

namespace Tqv.UI.Models;

/// <summary>How a sign-in ended, with all that belongs to it.</summary>
public abstract record LoadingEvent;

public sealed record LoadingEventSuccessful(AccountDetails AccountDetails) : LoadingEvent;

/// <param name="State">What the servers call the reason.</param>
public sealed record LoadingEventComplianceBlocked(string State) : LoadingEvent;

public sealed record LoadingEventCanceled : LoadingEvent;

public sealed record LoadingEventInvalidInstallCredentials : LoadingEvent;

public sealed record LoadingEventAccountNotFound : LoadingEvent;

/// <param name="IsServerAway">Nothing speaks against the account: the servers are silent or in trouble.</param>
public sealed record LoadingEventFailed(bool IsServerAway = false) : LoadingEvent;
