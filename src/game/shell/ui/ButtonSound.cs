using Engine;
using Norvo.GameEngine.UI;

namespace Tqv.UI;

/// <summary>Plays a sound at each click of the control on its node.</summary>
public sealed class ButtonSound(string soundId = "button-click") : Component
{
    protected override void OnCreated() => Node.Find<JSelectable>()?.OnPointerUpEvent.AddListener(PlaySound);

    private void PlaySound() => SoundManager.Instance?.Play(soundId);
}
