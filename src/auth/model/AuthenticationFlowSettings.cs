namespace Norvo.Authentication;

/// <summary>How this game signs its players in. Made by its <see cref="Builder"/>.</summary>
public sealed class AuthenticationFlowSettings
{
    private AuthenticationFlowSettings(Builder values)
    {
        Locale = values.Locale;
        DisableSso = values.DisableSso;
        CustomAttributes = values.CustomAttributes;
        AuthenticationFlowCallbacks = values.AuthenticationFlowCallbacks;
        TokenExpirationWarningMinutes = values.TokenExpirationWarningMinutes;
    }

    /// <summary>In what language the servers write to the player.</summary>
    public string Locale { get; private set; }

    /// <summary>Keeps the sign-in of this game apart from that of others.</summary>
    public bool DisableSso { get; }

    /// <summary>Go with the requests about an account.</summary>
    public IReadOnlyDictionary<string, string>? CustomAttributes { get; }

    /// <summary>Whoever asks the player, and hears of changes.</summary>
    public AuthenticationFlowCallbacksBase AuthenticationFlowCallbacks { get; }

    /// <summary>How long before the end of a session the game is told; 0 is never.</summary>
    public int TokenExpirationWarningMinutes { get; }

    /// <summary>For all requests from now on.</summary>
    public void ChangeLocale(string locale) => Locale = locale;

    /// <inheritdoc cref="AuthenticationFlowSettings"/>
    public sealed class Builder(AuthenticationFlowCallbacksBase callbacks)
    {
        public const int DefaultTokenExpirationWarningMinutes = 15;

        public Builder(AuthenticationFlowSettings settings)
            : this(settings.AuthenticationFlowCallbacks)
        {
            Locale = settings.Locale;
            DisableSso = settings.DisableSso;
            CustomAttributes = settings.CustomAttributes;
            TokenExpirationWarningMinutes = settings.TokenExpirationWarningMinutes;
        }

        public string Locale { get; set; } = "en_US";

        public bool DisableSso { get; set; }

        public IReadOnlyDictionary<string, string>? CustomAttributes { get; set; }

        public AuthenticationFlowCallbacksBase AuthenticationFlowCallbacks { get; set; } = callbacks;

        public int TokenExpirationWarningMinutes { get; set; } = DefaultTokenExpirationWarningMinutes;

        public AuthenticationFlowSettings Build() => new(this);
    }
}
