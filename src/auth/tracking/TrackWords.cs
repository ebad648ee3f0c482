/*
 * Turns enum values into the fixed words that reports count by. Each overload of Of hands Find its
 * value, a fallback and a list of words, and Find picks from the list by the value's number. The
 * lists must therefore keep pace with the enums: a member put in the middle without its word
 * shifts the words of those after it, and an error is logged only for a number past the end.
 */
using Norvo.Core.JLogger;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>The words by which reports are counted, in the order of the members that they stand for.</summary>
internal static class TrackWords
{
    /// <summary>
    /// Several methods share "email", at 1, 2, 3 and 15, so the method can't be told back from its
    /// word.
    /// </summary>
    public static string Of(AuthenticationMethod method) => Find(
        method, "unknown_auth", "sso", "email", "email", "email", "phone", "facebook_auth", "agc_auth", "gp_auth",
        "merrow_anon", "siwa_auth", "google_auth", "line", "web_session", "linking_session", "steam_auth", "email",
        "snuid", "install_credentials");

    public static string Of(TrackWuxAccount account) =>
        Find(account, "unknown_wux_account", "game_account", "user_account");

    public static string Of(TrackFlowState state) => Find(
        state, "unknown_state", "refresh", "connect", "connect_frictionless", "create_confirm", "frictionless_choice",
        "create", "recover_with_creds", "account_recovery", "account_attach", "logout", "verify",
        "attribution_complete");

    public static string Of(TrackPromptAction action) => Find(
        action, "unknown_action", "view", "cancel", "submit", "success", "fail", "resend", "confirm", "update");

    public static string Of(TrackAuthCodeReason reason) => Find(
        reason, "unknown_auth_code_reason", "verification", "verification_existing", "security_challenge",
        "email_update", "verification_required", "email_attribution");

    public static string Of(TrackEmailLinkReason reason) =>
        Find(reason, "unknown_email_link_reason", "verification", "manual_verification");

    /// <summary>
    /// The first word is the fallback and belongs to no member: EmailAuth is 1 and gives
    /// "auth_code", the second word after it.
    /// </summary>
    public static string Of(SecurityMethodChoice choice) => Find(
        choice, "unknown_security_method_choice", "facebook_auth", "auth_code", "password", "captcha");

    public static string Of(TrackAuthenticationPromptSource source) => Find(
        source, "unknown_authentication_prompt_source", "title_screen", "settings_page", "friends_list", "inbox",
        "interstitial", "level_leaderboard", "ftue", "reauthentication");

    public static string Of(TrackSettingsAction action) => Find(
        action, "unknown_settings_action", "logout", "fb_disconnect", "email_verify", "email_update",
        "password_change", "email_attribute", "steam_detach");

    private static string Find<T>(T value, string unknown, params ReadOnlySpan<string> words)
        where T : struct, Enum
    {
        // Unboxing straight to int works for enums that rest on int; one declared over byte or
        // long would throw an InvalidCastException here.
        var index = (int)(object)value;
        if (index >= 0 && index < words.Length)
            return words[index];
        // The doubled braces leave a literal {0} in the message, and the value goes along as its
        // argument.
        Log<AuthenticationFlowTracking>.Error($"Unexpected {typeof(T).Name}: {{0}}", value);
        return unknown;
    }
}
