using System.Text.Json;
using Norvo.Core.JLogger;
using Norvo.Mvt.Services.Storage;

namespace Tqv.Game.Managers;

// The blobs of the features. A new one is a row here, its place in the list, and a line for each of its operations.
public sealed partial class UserDataSyncManager
{
    private static readonly PlayerBlob Tutorial = PlayerBlob.Of<Dictionary<string, bool>>(
        "tutorial", GameLoadingStep.TutorialBlobLoaded,
        static (game, flags) => game.TutorialManager.SetTutorialStatBlob(flags ?? []),
        static game => game.TutorialManager.GetTutorialStatBlob()) with { IsRetried = true, IsDispensable = true };

    private static readonly PlayerBlob Streak = new(
        "streakBlob", GameLoadingStep.StreakBlobLoaded,
        static (game, text) => game.StreakManager.SetStreakBlob(StreakBlobModel.Parse(text)), SaveFrom: null)
    {
        OnFailure = static game => game.StreakManager.OnStreakBlobFetchFailure(),
    };

    private static readonly PlayerBlob Frenzy = PlayerBlob.Of<PowerupBlob>(
        "frenzyMode", GameLoadingStep.FrenzyBlobDataLoaded, PowerupBlob.LoadInto, PowerupBlob.From) with
    {
        Warning = "error in retrieving frenzyMode blob",
    };

    /// <summary>The version of each blob that this run has read or written last. A save names it, and is refused if
    /// another device has saved since.</summary>
    private readonly Dictionary<BlobId, Cas> versions = [];

    public static IReadOnlyList<PlayerBlob> Blobs => [Tutorial, Streak, Frenzy];

    public void RetrieveTutorialBlobData() => StartLoading(Tutorial);

    public Task<bool> RetrieveTutorialDataAsync() => Load(Tutorial);

    public Task<bool> SaveTutorial() => Save(Tutorial);

    public Task<bool> RetriveStreakBlobAsync() => Load(Streak);

    public Task<bool> SaveStreakBlob(StreakBlobModel blobData) => Save(Streak, blobData.ToString());

    public void RetrieveFrenzyBlobData() => StartLoading(Frenzy);

    public Task SaveFrenzyData() => Save(Frenzy);

    /// <summary>Hands the blob to its owner. That there is none yet is no failure.</summary>
    public async Task<bool> Load(PlayerBlob blob)
    {
        if (OwnBlob(blob.Name) is not { } id)
            return Fail(blob);
        var result = await game.Await(game.Storage.GetBlob(id, BlobType.Regular, null));
        if (result.Blob is { } stored)
            versions[id] = stored.Cas;
        else if (result.ErrorValue != StorageError.DoesNotExist)
            return Fail(blob);
        try
        {
            blob.LoadInto(game, result.Blob?.Blob);
            return true;
        }
        catch (JsonException e)
        {
            Log<UserDataSyncManager>.Warn("The blob {0} can't be read: {1}", blob.Name, e.Message);
            return Fail(blob);
        }
    }

    /// <summary>One try. Of two saves of a blob that overlap, one is refused.</summary>
    /// <param name="text">Null for what the owner has now.</param>
    public Task<bool> Save(PlayerBlob blob, string? text = null) => Save(blob.Name, text ?? blob.SaveFrom!(game));

    private async Task<bool> Save(string name, string text)
    {
        if (OwnBlob(name) is not { } id)
            return false;
        var result = await game.Await(game.Storage.SaveBlob(
            id, text, versions.GetValueOrDefault(id), isPrivate: false, ttl: null, createOnNull: true));
        if (result.IsSuccessful)
            versions[id] = result.Cas;
        return result.IsSuccessful;
    }

    /// <summary>Null without a session.</summary>
    private BlobId? OwnBlob(string name) => game.RnxChannel.Session is { } session ? new(session.PlayerId, name) : null;

    private void StartLoading(PlayerBlob blob) => game.Forget(LoadAsStep(blob));

    private async Task LoadAsStep(PlayerBlob blob) =>
        Settle(blob, await loading.Try(blob.Step, () => Load(blob), game.Ended, blob.IsRetried));

    private void Settle(PlayerBlob blob, bool isLoaded) =>
        loading.SetTaskCompleted(blob.Step, isLoaded || blob.IsDispensable);

    private bool Fail(PlayerBlob blob)
    {
        if (blob.Warning is not null)
            Log<UserDataSyncManager>.Warn(blob.Warning);
        blob.OnFailure?.Invoke(game);
        return false;
    }

    private void OnRnxSessionGivenUp(string eventId, object[]? data)
    {
        foreach (var blob in Blobs)
        {
            blob.OnFailure?.Invoke(game);
            Settle(blob, isLoaded: false);
        }
    }
}
