using Norvo.Core.Util;

namespace Norvo.Authentication;

// Signing out of a channel.
public static partial class AuthenticationFlowUtils
{
    /// <summary>Whether it succeeds or not.</summary>
    public static async Task LogoutChannel(LoginChannelBase? channel)
    {
        if (channel is not null)
            (await channel.Logout()).DropErrors();
    }

    /// <summary>Leaves nobody signed in to the channel with whom the task has failed.</summary>
    public static async Task<T> EnsureChannelLogoutOnFailure<T>(Task<T> task, LoginChannelBase? channel)
        where T : Result
    {
        var result = await task;
        if (!result.IsSuccessful)
            await LogoutChannel(channel);
        return result;
    }
}
