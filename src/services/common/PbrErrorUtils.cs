/*
 * Turns the category header of an answer into a PbrError: the text is put in lower case, tested
 * for its prefix and looked up in a table. ServiceClient uses the outcome, together with the
 * message header, to decide whether a 403 has ended the player's session.
 */
using Norvo.Core.Net;

namespace Norvo.Mvt.Services.Common;

/// <summary>Reads what the gateway says of a failure in the headers of its answer.</summary>
public static class PbrErrorUtils
{
    /// <summary>
    /// Parts Undefined from None: "pbr.auth.brandnew" begins with it but is not in the table and
    /// gives Undefined, while "auth.expired" gives None.
    /// </summary>
    public const string PbrPrefix = "pbr";
    public const string CategoryHeader = "ERROR-CATEGORY";
    public const string MessageHeader = "ERROR-MESSAGE";

    /// <summary>
    /// Keys must be in lower case, or a header, which is lowered first, would never match them. A
    /// key entered twice raises no error; the later entry wins. Take care with AuthExpired,
    /// AuthInvalidated and NetworkTokenInvalid: a category mapped to one of these makes
    /// ServiceClient end the session on a 403.
    /// </summary>
    public static IReadOnlyDictionary<string, PbrError> PbrErrors { get; } = new Dictionary<string, PbrError>
    {
        ["pbr.auth.appnotfound"] = PbrError.AppConfigError,
        ["pbr.auth.appmisconfigured"] = PbrError.AppConfigError,
        ["pbr.auth.appnotverified"] = PbrError.AppConfigError,
        ["pbr.auth.networkappidnotfound"] = PbrError.AppConfigError,
        ["pbr.auth.networkappidnotmapped"] = PbrError.AppConfigError,
        ["pbr.auth.unavailable"] = PbrError.AppConfigError,
        ["pbr.auth.externalappauthdisabled"] = PbrError.AppConfigError,
        ["pbr.auth.multiplenetworkappidsnotsupported"] = PbrError.AppConfigError,
        ["pbr.auth.missingnetworkinfo"] = PbrError.AppConfigError,
        ["pbr.auth.jwknotfound"] = PbrError.JwtConfigError,
        ["pbr.auth.jwkproviderinvalidresponse"] = PbrError.JwtConfigError,
        ["pbr.auth.authcodenotfound"] = PbrError.InvalidAuthCode,
        ["pbr.auth.authcodeinvalid"] = PbrError.InvalidAuthCode,
        ["pbr.cancelled"] = PbrError.Timeout,
        ["pbr.timeout"] = PbrError.Timeout,
        ["pbr.upstream.unavailable"] = PbrError.ServiceUnavailable,
        ["pbr.overloaded"] = PbrError.ServiceUnavailable,
        ["pbr.request.malformed"] = PbrError.Malformed,
        ["pbr.requestdecodingexception"] = PbrError.Malformed,
        ["pbr.decompression.exception"] = PbrError.Malformed,
        ["pbr.response.malformed"] = PbrError.Malformed,
        ["pbr.malformedpath"] = PbrError.Malformed,
        ["pbr.auth.malformedauth"] = PbrError.Malformed,
        ["pbr.auth.userunknown"] = PbrError.AuthError,
        ["pbr.auth.expired"] = PbrError.AuthExpired,
        ["pbr.auth.invalidated"] = PbrError.AuthInvalidated,
        ["pbr.auth.signatureinvalid"] = PbrError.AuthError,
        ["pbr.auth.networktokeninvalid"] = PbrError.NetworkTokenInvalid,
        ["pbr.auth.refreshtokennotfound"] = PbrError.AuthError,
        ["pbr.auth.networknotsupported"] = PbrError.AuthError,
        ["pbr.auth.complianceauthdisabled"] = PbrError.AuthError,
        ["pbr.auth.exception"] = PbrError.AuthException,
    };

    /// <summary>
    /// "PBR.Auth.Expired" becomes "pbr.auth.expired" and so AuthExpired; without the header the
    /// result is None. Lowering by the invariant culture keeps an "I" from turning into another
    /// letter under Turkish settings.
    /// </summary>
    public static PbrError GetPbrError(IWebResponse response) =>
        GetPbrError(response.GetHeader(CategoryHeader)?.ToLowerInvariant());

    /// <summary>Knows the categories in lower case only.</summary>
    public static PbrError GetPbrError(string? errorCategory) =>
        errorCategory?.StartsWith(PbrPrefix, StringComparison.Ordinal) == true
            ? PbrErrors.GetValueOrDefault(errorCategory, PbrError.Undefined)
            : PbrError.None;

    /// <summary>
    /// False for Undefined and None too, so an unknown category doesn't count as worth another try.
    /// </summary>
    public static bool IsRetryable(PbrError error) => error is PbrError.ServiceUnavailable or PbrError.Timeout;
}
