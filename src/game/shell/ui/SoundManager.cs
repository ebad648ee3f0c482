using Engine;
using Tqv.Game.Managers;

namespace Tqv.UI;

/// <summary>Plays the sounds of the game by the names of their files, as far as the player wants to hear them.
/// </summary>
public sealed class SoundManager(Sounds sounds, UserSettings settings) : Component
{
    /// <summary>The click of the keyboard, which has a switch of its own.</summary>
    private const string Key = "key";

    private readonly List<Sound> playing = [];

    /// <summary>Null where nothing is to be heard, as in pictures and tests.</summary>
    public static SoundManager? Instance { get; private set; }

    /// <param name="playDelay">Seconds until it begins.</param>
    public void Play(string id, bool loop = false, float playDelay = 0, float volume = 1)
    {
        if (!(id == Key ? settings.KeyboardSounds : settings.GameSounds))
            return;
        playing.RemoveAll(static sound => !sound.IsPlaying);
        playing.Add(sounds.Play(id, volume, playDelay, loop));
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        foreach (var sound in playing)
            sound.Stop();
        if (Instance == this)
            Instance = null;
    }
}
