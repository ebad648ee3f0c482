using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Track;
using Tqv.Core;
using Tqv.SQLite;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>Reports what the player sees and does. Calls never fail, and nobody waits for them. The words of a report
/// run from the general to the particular, in small letters joined by underscores.</summary>
/// <param name="settings">Remembers what the player has bought.</param>
public sealed partial class JTrackManager(
    TrackServiceBase track, string appVersion, SettingDatabase settings, Features features) : IJTrackManager
{
    /// <param name="uiName">The screen or pop-up.</param>
    /// <param name="clazz">The control or the state.</param>
    public void TrackUIView(
        string uiName, string? clazz = null, string? family = null, string? genus = null, long value = 1) =>
        Count("ui", new("view", uiName, clazz, family, genus), value);

    /// <inheritdoc cref="TrackUIView"/>
    public void TrackUITap(
        string uiName, string? clazz = null, string? family = null, string? genus = null, long value = 1) =>
        Count("ui", new("tap", uiName, clazz, family, genus), value);

    /// <inheritdoc cref="TrackUIView"/>
    public void TrackUIClick(
        string uiName, string? clazz = null, string? family = null, string? genus = null, long value = 1) =>
        Count("ui", new("click", uiName, clazz, family, genus), value);

    public void TrackGameAction(
        string gameActionName, string? phylum, string? clazz, string? family, string? genus, int value) =>
        Count("game_action", new(gameActionName, phylum, clazz, family, genus), value);

    public void TrackChatAction(
        string chatActionName, string? phylum, string? clazz, string? family, string? genus, int value) =>
        Count("chat_action", new(chatActionName, phylum, clazz, family, genus), value);

    public void TrackProfiles(
        string kingdom, string? phylum, string? clazz, string? family, string? genus, int value) =>
        Count("profiles", new(kingdom, phylum, clazz, family, genus), value);

    public void TrackIdfaSettings(
        string kingdom, string? phylum, string? clazz, string? family, string? genus, int value) =>
        Count("settings", new(kingdom, phylum, clazz, family, genus), value);

    /// <param name="kingdom">What happened to the advert.</param>
    /// <param name="phylum">Where in the game.</param>
    /// <param name="clazz">The place that was sold.</param>
    /// <param name="value">As a rule milliseconds.</param>
    public void TrackAd(string kingdom, string? phylum, string? clazz, string? genus, long value) =>
        Count("ad_tracking", new(kingdom, phylum, clazz, appVersion, genus), value);

    /// <param name="family">"started", "True" or "False".</param>
    public void TrackLoadStep(string name, string family) =>
        Count("load", new("load_step", name, null, family, sessionId), 1);

    /// <param name="value">The seconds that it took.</param>
    public void TrackPerformance(string uiName, string? clazz, string? genus, long value)
    {
        // Frenzy mode reports in this way that its data are missing.
        var (kingdom, phylum) = clazz == "frenzy_blob" ? ("crash", "exception") : ("load_time", uiName);
        Count("performance", new(kingdom, phylum, clazz, appVersion, genus), value);
    }

    /// <param name="phylum">The part of the game.</param>
    /// <param name="family">What it did.</param>
    /// <param name="value">The milliseconds that it took.</param>
    public void TrackLoadTimePerformance(string phylum, string? family, string? genus, long value) =>
        Count("performance", new("load_time", phylum, "call_finish", family, genus), value);

    public void TrackCrash(string error)
    {
        var screen = GameMvt.InstanceOrNull?.GameStateManager.GettrackingPhylumForScreen();
        track.LogCount(
            "performance", totalTime.Seconds, new Taxonomy("crash", screen, null, appVersion, error));
    }

    public void TrackAgeGate(
        string kingdom, string? phylum, string? clazz, string? family, string? genus, long value) =>
        Count("compliance_age_gate_view", new(kingdom, phylum, clazz, family, genus), value);

    public void TrackVPPA(string kingdom, string? phylum, string? clazz, string? family, string? genus, long value) =>
        Count("vppa", new(kingdom, phylum, clazz, family, genus), value);

    public void TrackNotification(
        string kingdom, string? phylum, string? clazz, string? family, string? genus, long value) =>
        track.LogCount("notification", value, new Taxonomy(kingdom, phylum, clazz, family, genus));

    public void TrackMilestone(string milestoneName, string value) => track.LogMilestone(milestoneName, value);

    /// <summary>Only the first time in an installation.</summary>
    public void TrackMilestoneOnce(string milestoneName, string value)
    {
        var key = "MilestoneTracked_" + milestoneName;
        if (KeyValueStore.GetBool(key))
            return;
        TrackMilestone(milestoneName, value);
        KeyValueStore.SetBool(key, true);
    }

    public void TrackSocial(
        string actionName, string? kingdom, string? phylum, string? clazz, string? family, string? genus,
        string action, int value) =>
        track.LogSocial(actionName, [new Juid(1)], new(kingdom, phylum, clazz, family, genus), action, value);

    private void Count(string counter, Taxonomy about, long value) =>
        track.LogCount(counter, value, about, appVersion);
}
