/*
 * Lets the program announce what happens in it, so that analytics listeners can report it. Each
 * public Raise method packs its values into the arguments of one event and passes both to the
 * private Raise, where the check for disposal, the call of the listeners and the logging of
 * failures are kept in one place. Dispose sets the one flag they share; from then on events are
 * dropped. A new event needs its declaration, its arguments class and a Raise method that goes the
 * same way.
 */
using System.Runtime.CompilerServices;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Metrics.Analytics;

/// <summary>The side of those who raise the events. It never throws: a listener that fails is logged, and those after
/// it don't hear that event.</summary>
public sealed class AnalyticsHooks : AnalyticsHooksBase
{
    /// <summary>
    /// Set by Dispose and never cleared, so disposed hooks can't be used again.
    /// </summary>
    private bool isDisposed;

    /// <summary>
    /// An overriding event keeps its list of listeners in this class, and only code in here can
    /// invoke it. That is why each event has a public method to raise it.
    /// </summary>
    public override event EventHandler<AppStartedEventArgs>? AppStarted;
    public override event EventHandler<AppShutdownEventArgs>? AppShutdown;
    public override event EventHandler<AppPausedEventArgs>? AppPaused;
    public override event EventHandler<AppResumedEventArgs>? AppResumed;
    public override event EventHandler<UserAuthenticatedEventArgs>? UserAuthenticated;
    public override event EventHandler<SetGameLanguageEventArgs>? SetGameLanguage;
    public override event EventHandler<StartInteractiveEventArgs>? StartInteractive;
    public override event EventHandler<StopInteractiveEventArgs>? StopInteractive;
    public override event EventHandler<HeartBeatEventArgs>? HeartBeat;
    public override event EventHandler<TrackFrameTimeEventArgs>? TrackFrameTime;
    /// <summary>
    /// Discarded recordings don't come this way, although their arguments derive from
    /// RecordedEventArgs. A listener that wants both must subscribe to DiscardedRecordedEvent too.
    /// </summary>
    public override event EventHandler<RecordedEventArgs>? RecordedEvent;
    public override event EventHandler<DiscardedRecordedEventArgs>? DiscardedRecordedEvent;
    /// <summary>
    /// RaiseMissingCodeFlow doesn't reach these listeners; it raises MissingCodeFlow alone.
    /// </summary>
    public override event EventHandler<CodeFlowEventArgs>? CodeFlow;
    public override event EventHandler<MissingCodeFlowEventArgs>? MissingCodeFlow;
    public override event EventHandler<SuccessfulPurchaseEventArgs>? SuccessfulPurchase;
    public override event EventHandler<RenewSessionEventArgs>? RenewSession;
    public override event EventHandler<CrashEventArgs>? Crash;
    public override event EventHandler<LevelUpEventArgs>? LevelUp;
    public override event EventHandler<FtueCompletedEventArgs>? FtueCompleted;
    public override event EventHandler<TutorialCompletedEventArgs>? TutorialCompleted;
    public override event EventHandler<UserRegisteredEventArgs>? UserRegistered;
    public override event EventHandler<CountEventArgs>? Count;
    public override event EventHandler<GameActionEventArgs>? GameAction;
    public override event EventHandler<LocalNotificationScheduledEventArgs>? LocalNotificationScheduled;
    public override event EventHandler<LocalNotificationCanceledEventArgs>? LocalNotificationCanceled;
    public override event EventHandler<LocalNotificationClickedEventArgs>? LocalNotificationClicked;
    public override event EventHandler<PushNotificationClickedEventArgs>? PushNotificationClicked;
    public override event EventHandler<GameEconomyActionEventArgs>? GameEconomyAction;

    /// <summary>
    /// The bare new() takes its type from the event. The arguments are made even when nobody
    /// listens or the hooks are disposed, since Raise looks at that only afterwards.
    /// </summary>
    public void RaiseAppStarted() => Raise(AppStarted, new());

    public void RaiseAppShutdown() => Raise(AppShutdown, new());

    public void RaiseAppPaused() => Raise(AppPaused, new());

    public void RaiseAppResumed() => Raise(AppResumed, new());

    public void RaiseUserAuthenticated(Snid snid) => Raise(UserAuthenticated, new(snid));

    public void RaiseSetGameLanguage(string? inGameLanguage) => Raise(SetGameLanguage, new(inGameLanguage));

    public void RaiseStartInteractive(string? userData) => Raise(StartInteractive, new(userData));

    public void RaiseStopInteractive() => Raise(StopInteractive, new());

    public void RaiseHeartBeat() => Raise(HeartBeat, new());

    /// <summary>
    /// Takes milliseconds, not seconds: a steady 60 frames a second would be about 16.7.
    /// </summary>
    public void RaiseTrackFrameTime(GamePhase gamePhase, string? userData, double frameTimeInMs) =>
        Raise(TrackFrameTime, new(gamePhase, userData, frameTimeInMs));

    public void RaiseRecordedEvent(
        GamePhase gamePhase, string? userData, string? eventName, string? eventUserData, TimeSpan duration) =>
        Raise(RecordedEvent, new(gamePhase, userData, eventName, eventUserData, duration));

    /// <summary>
    /// There is no duration to give: the arguments set it to zero and mark themselves as discarded.
    /// </summary>
    public void RaiseDiscardedRecordedEvent(
        GamePhase gamePhase, string? userData, string? eventName, string? eventUserData) =>
        Raise(DiscardedRecordedEvent, new(gamePhase, userData, eventName, eventUserData));

    public void RaiseCodeFlow(
        GamePhase gamePhase, string? userData, string? codeFlowName, string? codeFlowUserData, CodeFlowState state,
        string? codeFlowInfo) =>
        Raise(CodeFlow, new(gamePhase, userData, codeFlowName, codeFlowUserData, state, codeFlowInfo));

    /// <summary>
    /// Asks for neither state nor info, because the arguments fix them as Missing and null.
    /// </summary>
    public void RaiseMissingCodeFlow(
        GamePhase gamePhase, string? userData, string? codeFlowName, string? codeFlowUserData) =>
        Raise(MissingCodeFlow, new(gamePhase, userData, codeFlowName, codeFlowUserData));

    /// <summary>
    /// The price goes with localCurrency and the amount with gameCurrency. Three of the values are
    /// doubles, so the compiler wouldn't notice if two were swapped.
    /// </summary>
    public void RaiseSuccessfulPurchase(
        TransactionInfo transactionInfo, string? localCurrency, double priceInLocalCurrency, string? gameCurrency,
        double amountOfGameCurrencyPurchased, double priceInUSD) =>
        Raise(SuccessfulPurchase, new(
            transactionInfo, localCurrency, priceInLocalCurrency, gameCurrency, amountOfGameCurrencyPurchased,
            priceInUSD));

    public void RaiseRenewSession(bool isOffline) => Raise(RenewSession, new(isOffline));

    public void RaiseCrash(string? crashInfo) => Raise(Crash, new(crashInfo));

    public void RaiseLevelUp(string? level) => Raise(LevelUp, new(level));

    public void RaiseFtueCompleted() => Raise(FtueCompleted, new());

    public void RaiseTutorialCompleted(string? tutorialName) => Raise(TutorialCompleted, new(tutorialName));

    public void RaiseUserRegistered(Snid snid) => Raise(UserRegistered, new(snid));

    /// <summary>
    /// The event is called Count, so a failing listener is logged as "Count() failed", while a call
    /// after disposal is named RaiseCountPerformed. The array is handed on without a copy: if the
    /// caller changes it later, listeners that kept the arguments see the change.
    /// </summary>
    public void RaiseCountPerformed(string? counter, int value, string[] parameters) =>
        Raise(Count, new(counter, value, parameters));

    public void RaiseGameAction(string? gameAction, int value, string[] parameters) =>
        Raise(GameAction, new(gameAction, value, parameters));

    /// <summary>
    /// Nothing converts the time on its way, so the caller has to give it in UTC.
    /// </summary>
    public void RaiseLocalNotificationScheduled(
        string? templateName, string? notificationId, DateTime utcDeliveryTime) =>
        Raise(LocalNotificationScheduled, new(templateName, notificationId, utcDeliveryTime));

    public void RaiseLocalNotificationCanceled(string? templateName, string? notificationId) =>
        Raise(LocalNotificationCanceled, new(templateName, notificationId));

    public void RaiseLocalNotificationClicked(string? templateName, string? notificationId) =>
        Raise(LocalNotificationClicked, new(templateName, notificationId));

    public void RaisePushNotificationClicked(string? sendKey) => Raise(PushNotificationClicked, new(sendKey));

    /// <summary>
    /// Nothing here ties paidAmountIfMixedSpend to gameEconomy; the caller decides when to give it
    /// and when to leave it null.
    /// </summary>
    public void RaiseGameEconomyAction(
        string? currency, string? categoryAndFeaturePath, GameEconomy gameEconomy, double amount,
        double balanceAfter, double? paidAmountIfMixedSpend) =>
        Raise(GameEconomyAction, new(
            currency, categoryAndFeaturePath, gameEconomy, amount, balanceAfter, paidAmountIfMixedSpend));

    /// <summary>
    /// Only the flag is set, whatever the value of disposing, so a second call changes nothing.
    /// Listeners stay attached but hear no more events.
    /// </summary>
    protected override void Dispose(bool disposing) => isDisposed = true;

    /// <summary>
    /// The compiler fills in the last two parameters: operation with the name of the calling
    /// method, name with the text of the first argument. From RaiseLevelUp they are "RaiseLevelUp"
    /// and "LevelUp". Callers should therefore pass the event itself, not a local copy, and leave
    /// both out.
    /// </summary>
    private void Raise<T>(
        EventHandler<T>? listeners, T arguments, [CallerMemberName] string operation = "",
        [CallerArgumentExpression(nameof(listeners))] string name = "")
    {
        // After disposal the call ends here, before any listener runs.
        if (!Preconditions.False(isDisposed, "AnalyticsHooks was already disposed when calling {0}()", operation))
            return;
        try
        {
            // The list is null when nobody listens. Listeners run one after another on the calling
            // thread, so a slow one holds up whoever raised the event.
            listeners?.Invoke(this, arguments);
        }
        catch (Exception exception)
        {
            // The log names the event, not the listener; which one failed has to be read from the
            // exception.
            Log<AnalyticsHooks>.Error(exception, $"{name}() failed");
        }
    }
}
