/*
 * Puts the outcome of an identity request into words: an account goes to standard output with exit
 * code 0, an error to standard error with 1.
 */
using System.Globalization;
using Norvo.Authentication;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Tools.Services;

/// <summary>Writes an account on a line, or in a sentence why there is none.</summary>
public static class AccountLine
{
    /// <returns>The exit code.</returns>
    public static int Write(Result<AccountDetails, IdentityErrorInfo> result)
    {
        // Both words are padded to ten characters, so the accounts line up. A successful result
        // must carry a game account here, though Describe leaves missing parts blank.
        if (result.IsSuccessful)
            Console.WriteLine((result.SuccessValue.GameAccount!.Created ? "created   " : "restored  ")
                + Describe(result.SuccessValue));
        else
            Console.Error.WriteLine(Explain(result.ErrorInfo.Error));
        return result.IsSuccessful ? 0 : 1;
    }

    /// <summary>
    /// The invariant culture keeps the date the same on each machine. "UTC" is plain text and
    /// converts nothing, so ExpiresAt has to be in UTC already.
    /// </summary>
    public static string Describe(AccountDetails account) => string.Create(CultureInfo.InvariantCulture,
        $"player {account.GameAccount?.PlayerId}, install {account.InstallCredentials?.Identifier}, "
        + $"session until {account.WuxToken?.ExpiresAt:yyyy-MM-dd HH:mm} UTC");

    /// <summary>
    /// Errors without a sentence of their own show their name, with the service's message preferred
    /// to the general one.
    /// </summary>
    public static string Explain(IdentityErrorInfo error) => error.IdentityError switch
    {
        IdentityError.AccountNotFound or IdentityError.InstallCredentialsInvalid =>
            "The server no longer has this account, so it is forgotten here too. The next sign-in makes a new guest.",
        IdentityError.ConnectionFailed => $"No connection: {error.ServiceError?.Message}",
        IdentityError.LoginNotAvailable => "Nobody is signed in.",
        _ => $"{error.IdentityError}: {error.ServiceError?.Message ?? error.Message}",
    };
}
