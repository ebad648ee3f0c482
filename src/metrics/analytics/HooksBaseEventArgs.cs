/*
 * Carries the values of each analytics event from AnalyticsHooks to its listeners. A Raise method
 * there creates one object per call, and the constructor stores what it gets without checking or
 * converting it, so null strings arrive as null. The properties have no setters, yet objects they
 * refer to can still change. Two classes are open for derivation: the discarded recording and the
 * missing code flow extend them and fix the values that say so.
 */
using Norvo.Core.Util;

namespace Norvo.Metrics.Analytics;

/// <summary>What a happening brings with it. All listeners get the same.</summary>
public abstract class HooksBaseEventArgs : EventArgs;

/// <summary>
/// Carries no values: the type alone tells what happened.
/// </summary>
public sealed class AppStartedEventArgs : HooksBaseEventArgs;

public sealed class AppShutdownEventArgs : HooksBaseEventArgs;

public sealed class AppPausedEventArgs : HooksBaseEventArgs;

public sealed class AppResumedEventArgs : HooksBaseEventArgs;

public sealed class UserAuthenticatedEventArgs(Snid snid) : HooksBaseEventArgs
{
    public Snid Snid { get; } = snid;
}

public sealed class SetGameLanguageEventArgs(string? inGameLanguage) : HooksBaseEventArgs
{
    public string? InGameLanguage { get; } = inGameLanguage;
}

/// <summary>
/// UserData is free text from the caller; StopInteractiveEventArgs has no counterpart to match it
/// with.
/// </summary>
public sealed class StartInteractiveEventArgs(string? userData) : HooksBaseEventArgs
{
    public string? UserData { get; } = userData;
}

public sealed class StopInteractiveEventArgs : HooksBaseEventArgs;

public sealed class HeartBeatEventArgs : HooksBaseEventArgs;

public sealed class TrackFrameTimeEventArgs(
    GamePhase gamePhase, string? userData, double frameTimeInMs) : HooksBaseEventArgs
{
    public GamePhase GamePhase { get; } = gamePhase;

    public string? UserData { get; } = userData;

    /// <summary>
    /// A double, so fractions of a millisecond survive.
    /// </summary>
    public double FrameTimeInMs { get; } = frameTimeInMs;
}

/// <summary>Something that was timed.</summary>
public class RecordedEventArgs(
    GamePhase gamePhase, string? userData, string? eventName, string? eventUserData, TimeSpan duration,
    bool discarded = false) : HooksBaseEventArgs
{
    public GamePhase GamePhase { get; } = gamePhase;

    public string? UserData { get; } = userData;

    public string? EventName { get; } = eventName;

    public string? EventUserData { get; } = eventUserData;

    /// <summary>
    /// Zero for a discarded recording, which isn't a measured time. Look at Discarded before adding
    /// it to a sum or an average.
    /// </summary>
    public TimeSpan Duration { get; } = duration;

    /// <summary>Its end never came.</summary>
    public bool Discarded { get; } = discarded;
}

/// <summary>
/// Passes TimeSpan.Zero and discarded: true to the base class, so code that handles
/// RecordedEventArgs can take it too and tell it apart by Discarded.
/// </summary>
public sealed class DiscardedRecordedEventArgs(
    GamePhase gamePhase, string? userData, string? eventName, string? eventUserData)
    : RecordedEventArgs(gamePhase, userData, eventName, eventUserData, TimeSpan.Zero, discarded: true);

/// <summary>
/// Serves for success and failure; the derived class below stands for work whose end is missing.
/// </summary>
public class CodeFlowEventArgs(
    GamePhase gamePhase, string? userData, string? codeFlowName, string? codeFlowUserData,
    CodeFlowState state, string? codeFlowInfo) : HooksBaseEventArgs
{
    public GamePhase GamePhase { get; } = gamePhase;

    public string? UserData { get; } = userData;

    public string? CodeFlowName { get; } = codeFlowName;

    public string? CodeFlowUserData { get; } = codeFlowUserData;

    /// <summary>
    /// Given by whoever raises the event, except in MissingCodeFlowEventArgs, where it is fixed.
    /// </summary>
    public CodeFlowState State { get; } = state;

    public string? CodeFlowInfo { get; } = codeFlowInfo;
}

/// <summary>
/// Fixes the state as Missing and the info as null, so neither can be given by the caller.
/// </summary>
public sealed class MissingCodeFlowEventArgs(
    GamePhase gamePhase, string? userData, string? codeFlowName, string? codeFlowUserData)
    : CodeFlowEventArgs(gamePhase, userData, codeFlowName, codeFlowUserData, CodeFlowState.Missing, null);

public sealed class SuccessfulPurchaseEventArgs(
    TransactionInfo transactionInfo, string? localCurrency, double priceInLocalCurrency,
    string? gameCurrency, double amountOfGameCurrencyPurchased, double priceInUSD) : HooksBaseEventArgs
{
    /// <summary>
    /// The caller's own object, not a copy, and its properties can be set: what one listener
    /// changes, the next one sees.
    /// </summary>
    public TransactionInfo TransactionInfo { get; } = transactionInfo;

    public string? LocalCurrency { get; } = localCurrency;

    /// <summary>
    /// In the currency named by LocalCurrency, not in dollars.
    /// </summary>
    public double PriceInLocalCurrency { get; } = priceInLocalCurrency;

    public string? GameCurrency { get; } = gameCurrency;

    public double AmountOfGameCurrencyPurchased { get; } = amountOfGameCurrencyPurchased;

    /// <summary>
    /// Given by the caller, not worked out from PriceInLocalCurrency; nothing here checks that the
    /// two agree.
    /// </summary>
    public double PriceInUSD { get; } = priceInUSD;
}

public sealed class RenewSessionEventArgs(bool isOffline) : HooksBaseEventArgs
{
    public bool IsOffline { get; } = isOffline;
}

public sealed class CrashEventArgs(string? crashInfo) : HooksBaseEventArgs
{
    public string? CrashInfo { get; } = crashInfo;
}

public sealed class LevelUpEventArgs(string? level) : HooksBaseEventArgs
{
    public string? Level { get; } = level;
}

public sealed class FtueCompletedEventArgs : HooksBaseEventArgs;

public sealed class TutorialCompletedEventArgs(string? tutorialName) : HooksBaseEventArgs
{
    public string? TutorialName { get; } = tutorialName;
}

/// <summary>
/// Holds the same kind of value as UserAuthenticatedEventArgs, but neither type can stand in for
/// the other.
/// </summary>
public sealed class UserRegisteredEventArgs(Snid snid) : HooksBaseEventArgs
{
    public Snid Snid { get; } = snid;
}

public sealed class CountEventArgs(string? counter, int value, IEnumerable<string> parameters) : HooksBaseEventArgs
{
    public string? Counter { get; } = counter;

    public int Value { get; } = value;

    /// <summary>
    /// The same array that RaiseCountPerformed was given, seen as a sequence. Copy it if it has to
    /// outlast the call unchanged.
    /// </summary>
    public IEnumerable<string> Parameters { get; } = parameters;
}

public sealed class GameActionEventArgs(
    string? gameAction, int value, IEnumerable<string> parameters) : HooksBaseEventArgs
{
    public string? GameAction { get; } = gameAction;

    public int Value { get; } = value;

    /// <summary>
    /// Shared with the caller of RaiseGameAction in the same way.
    /// </summary>
    public IEnumerable<string> Parameters { get; } = parameters;
}

public sealed class LocalNotificationScheduledEventArgs(
    string? templateName, string? notificationId, DateTime utcDeliveryTime) : HooksBaseEventArgs
{
    public string? TemplateName { get; } = templateName;

    public string? NotificationId { get; } = notificationId;

    /// <summary>
    /// The name promises UTC, but the Kind of the value is neither checked nor changed.
    /// </summary>
    public DateTime UtcDeliveryTime { get; } = utcDeliveryTime;
}

public sealed class LocalNotificationCanceledEventArgs(
    string? templateName, string? notificationId) : HooksBaseEventArgs
{
    public string? TemplateName { get; } = templateName;

    public string? NotificationId { get; } = notificationId;
}

/// <summary>
/// Shaped like the arguments for a cancelled notification, but a type of its own, so a handler for
/// one doesn't fit the other event.
/// </summary>
public sealed class LocalNotificationClickedEventArgs(string? templateName, string? notificationId) : HooksBaseEventArgs
{
    public string? TemplateName { get; } = templateName;

    public string? NotificationId { get; } = notificationId;
}

public sealed class PushNotificationClickedEventArgs(string? sendKey) : HooksBaseEventArgs
{
    public string? SendKey { get; } = sendKey;
}

public sealed class GameEconomyActionEventArgs(
    string? currency, string? categoryAndFeaturePath, GameEconomy gameEconomy, double amount,
    double balanceAfter, double? paidAmountIfMixedSpend) : HooksBaseEventArgs
{
    public string? Currency { get; } = currency;

    public string? CategoryAndFeaturePath { get; } = categoryAndFeaturePath;

    public GameEconomy GameEconomy { get; } = gameEconomy;

    public double Amount { get; } = amount;

    /// <summary>
    /// Taken as given: it isn't calculated from Amount.
    /// </summary>
    public double BalanceAfter { get; } = balanceAfter;

    /// <summary>
    /// Null means that no paid share was given, which differs from a share of 0.
    /// </summary>
    public double? PaidAmountIfMixedSpend { get; } = paidAmountIfMixedSpend;
}
