using Norvo.Authentication;
using Norvo.Core.Platform;
using Norvo.Core.Util;
using Tqv.Authentication;

namespace Tqv.Core;

/// <summary>The settings that the game hands to its services in place of their own.</summary>
/// <param name="callbacks">Ask the player what the sign-in has to know.</param>
public sealed class MvtSettingsHelper(AuthenticationFlowCallbacksBase callbacks)
{
    /// <summary>How this game signs in, and what the servers learn about it.</summary>
    public AuthenticationFlowSettings AuthenticationFlowSettings { get; } =
        BuildAuthentication(callbacks, new DeviceInfoBuilder().Build());

    private static AuthenticationFlowSettings BuildAuthentication(
        AuthenticationFlowCallbacksBase callbacks, DeviceInfoBase device)
    {
        var style = AuthenticationFlowStyle.Velloran;
        return new AuthenticationFlowSettings.Builder(callbacks)
        {
            DisableSso = style.DisableSso,
            CustomAttributes = new Dictionary<string, string>
            {
                ["request.client.appversion"] = Constants.AppVersion,
                ["request.client.client_id"] = ConvertInvariant.ToString((int)device.ClientId),
                ["request.client.platform"] = $"{device.Platform}",
                ["request.client.disableCaptcha"] = $"{style.DisableCaptcha}",
            },
        }.Build();
    }
}
