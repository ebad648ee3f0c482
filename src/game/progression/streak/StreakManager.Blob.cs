using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Tqv.Utility;

namespace Tqv.Game.Managers;

// The model is kept twice: on this device at once, and on the server as soon as it listens.
public partial class StreakManager
{
    /// <summary>The preference with the copy of this device.</summary>
    public const string STREAK_BLOB = "StreakBlob";

    /// <summary>Each read and save needs the token that the one before has brought.</summary>
    private readonly TaskLock oneAfterTheOther = new();

    private bool isServerBehind;
    private DateTime readOn;

    /// <summary>Takes the later of the server's model and this device's.</summary>
    /// <param name="stored">Null when the server has none.</param>
    public void SetStreakBlob(StreakBlobModel? stored)
    {
        readOn = game.Today;
        isServerBehind = stored is null || model?.UTCTimeAtSave > stored.UTCTimeAtSave;
        if (model is null || stored?.UTCTimeAtSave > model.UTCTimeAtSave)
        {
            model = stored ?? new() { Streak = ServerCount, GatingTypeForMilestone = Midi.MidiGatingType };
            WriteLocalCopy(model);
        }
        Changed?.Invoke();
    }

    public void OnStreakBlobFetchFailure() => TakeLocalCopy();

    /// <summary>Another account has signed in.</summary>
    public void ForgetPlayer()
    {
        model = null;
        KeyValueStore.Remove(STREAK_BLOB);
        KeyValueStore.Remove(MidiHelper.StreakInfoAnimationDate);
    }

    private void TakeLocalCopy()
    {
        model ??= StreakBlobModel.Parse(KeyValueStore.GetString(STREAK_BLOB));
        Changed?.Invoke();
    }

    private static void WriteLocalCopy(StreakBlobModel streak)
    {
        KeyValueStore.SetString(STREAK_BLOB, streak.ToString());
        KeyValueStore.Preferences.Save();
    }

    /// <summary>Every change of the model goes through here, and is saved and told if it was one.</summary>
    private void Change(Action<StreakBlobModel> change)
    {
        if (GetStreakBlob() is not { } streak)
        {
            Log<StreakManager>.Error("Streak Blob is null this will result in more errors.");
            return;
        }
        var (before, daysBefore) = (streak.ToString(), streak.Days.Count);
        change(streak);
        if (streak.ToString() == before)
            return;
        // Later than the last save, also within one second or when the clock was put back.
        var now = TimeUtils.UTCNow;
        streak.UTCTimeAtSave = now > streak.UTCTimeAtSave ? now : streak.UTCTimeAtSave.AddMilliseconds(1);
        WriteLocalCopy(streak);
        isServerBehind = true;
        game.Forget(Save());
        Changed?.Invoke();
        if (streak.Days.Count < daysBefore)
            game.GameEventManager.FireEvent(GameEventManager.OnStreakReset);
    }

    private async Task RetrieveStreakBlob()
    {
        game.GameLoadingManager.StartTask(GameLoadingStep.StreakBlobLoaded);
        TakeLocalCopy();
        // A first milestone takes its gating from the experiments.
        if (model is null)
            await game.Await(GameLoadingStep.FetchOptimizations);
        game.GameLoadingManager.SetTaskCompleted(GameLoadingStep.StreakBlobLoaded, await Read());
    }

    private async Task<bool> Read()
    {
        var isRead = await game.Await(oneAfterTheOther.Lock(game.UserDataSyncManager.RetriveStreakBlobAsync));
        game.Forget(Save());
        return isRead;
    }

    /// <summary>Sends the newest state. If that fails, the server's may have changed: it is read, and the later one
    /// sent once more.</summary>
    private Task Save() => oneAfterTheOther.Lock(async () =>
    {
        if (!await Send() && await game.UserDataSyncManager.RetriveStreakBlobAsync())
            await Send();
    });

    private async Task<bool> Send()
    {
        if (!isServerBehind || model is null)
            return true;
        isServerBehind = false;
        var isSaved = await game.UserDataSyncManager.SaveStreakBlob(model);
        isServerBehind |= !isSaved;
        return isSaved;
    }
}
