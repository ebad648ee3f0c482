using Tqv.RNX.Dto;

namespace Tqv.Game.Managers;

// Answers don't come in the order of their requests, and an older record must never take the place of something newer.
public sealed partial class UserDataSyncManager
{
    /// <summary>Ends when all changes so far have their answers. Each further one makes it another task.</summary>
    private Task changes = Task.CompletedTask;

    private int pullsBegun;
    private int newestPull;

    /// <summary>For a request whose outcome its sender keeps count of himself: coins, stock or streak.</summary>
    public Task<T> AwaitChange<T>(Task<T> request)
    {
        changes = Task.WhenAll(changes, request);
        return game.Await(request);
    }

    /// <summary>The player's record with all that the game has changed so far; null when it can't be had. One that a
    /// change or a later record has overtaken is asked for again.</summary>
    public async Task<UserDataResponse?> Pull()
    {
        while (true)
        {
            var counted = changes;
            await game.Await(Task.WhenAny(counted));
            if (counted != changes)
                continue;
            var number = ++pullsBegun;
            if ((await game.Await(game.RnxApiPackage.RnxUserData.Pull())).ResponseValue is not { } record)
                return null;
            if (counted != changes || number < newestPull)
                continue;
            newestPull = number;
            return record;
        }
    }
}
