using Engine;
using Tqv.Core;

namespace Tqv.UI;

/// <summary>Plays the sounds of the game by the names of their files, as far as the player wants to hear them.</summary>
public sealed class SoundManager(Sounds sounds, Features features) : SingletonComponent<SoundManager>
{
    /// <summary>The click of the keyboard, which has a switch of its own.</summary>
    private const string Key = "key";

    private readonly List<Sound> playing = [];

    /// <param name="playDelay">Seconds until it begins.</param>
    public void Play(string id, bool loop = false, float playDelay = 0, float volume = 1)
    {
        var isWanted = id == Key ? features.AreKeyboardSoundsOn : features.AreGameSoundsOn;
        if (!isWanted())
            return;
        playing.RemoveAll(static sound => !sound.IsPlaying);
        playing.Add(sounds.Play(id, volume, playDelay, loop));
    }

    protected override void OnDestroyed()
    {
        foreach (var sound in playing)
            sound.Stop();
        base.OnDestroyed();
    }
}
