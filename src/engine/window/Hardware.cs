using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>What the window system knows of the machine. Mouse and touch are found once there is a window.</summary>
public static unsafe class Hardware
{
    public static bool HasMouse => SDL_HasMouse();

    public static bool HasTouch
    {
        get
        {
            using var devices = SDL_GetTouchDevices();
            return devices is { Count: > 0 };
        }
    }

    /// <summary>How full the battery is, in percent; null without one.</summary>
    public static int? BatteryLevel
    {
        get
        {
            int percent;
            SDL_GetPowerInfo(null, &percent);
            return percent < 0 ? null : percent;
        }
    }

    /// <summary>Null without a battery.</summary>
    public static bool? IsCharging => SDL_GetPowerInfo(null, null) switch
    {
        SDL_PowerState.SDL_POWERSTATE_CHARGING or SDL_PowerState.SDL_POWERSTATE_CHARGED => true,
        SDL_PowerState.SDL_POWERSTATE_ON_BATTERY => false,
        _ => null,
    };
}
