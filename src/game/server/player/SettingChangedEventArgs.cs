/*
 * Tells event handlers which setting changed, but not its value.
 */
namespace Tqv.Game.Managers;

public sealed class SettingChangedEventArgs(SettingKey setting) : EventArgs
{
    public SettingKey Setting => setting;
}
