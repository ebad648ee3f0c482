/*
 * Turns the preset style, the game's version and the device's details into the settings of the
 * sign-in flow. Of the style only DisableSso and DisableCaptcha are used here.
 */
using Norvo.Authentication;
using Norvo.Core;
using Norvo.Core.Platform;
using Norvo.Core.Util;

namespace Tqv.Authentication;

public static class AuthenticationSettings
{
    /// <summary>How this game signs in, and what the servers learn about it.</summary>
    public static AuthenticationFlowSettings Create(
        AuthenticationFlowCallbacksBase callbacks, MvtSettings game, DeviceInfoBase device)
    {
        var style = AuthenticationFlowStyle.Velloran;
        // The attributes are strings: the client id goes as the number behind it, the captcha
        // switch as "False" with a capital.
        return new AuthenticationFlowSettings.Builder(callbacks)
        {
            DisableSso = style.DisableSso,
            CustomAttributes = new Dictionary<string, string>
            {
                ["request.client.appversion"] = game.AppVersion,
                ["request.client.client_id"] = ConvertInvariant.ToString((int)device.ClientId),
                ["request.client.platform"] = $"{device.Platform}",
                ["request.client.disableCaptcha"] = $"{style.DisableCaptcha}",
            },
        }.Build();
    }
}
