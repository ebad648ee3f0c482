using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.Platform;

/// <summary>Finds the facts of this platform and makes them safe to read.</summary>
public sealed class DeviceInfoBuilder
{
    public DeviceInfoBase BuildCaching(DeviceInfoBase? baseInstance = null) =>
        new DeviceInfoCacheDecorator(baseInstance ?? Build(), prePopulateCache: true);

    public DeviceInfoBase Build()
    {
        var instance = ReflectPlatformDeviceInfo("Norvo.Core.Platform.DeviceInfoDesktop");
        try
        {
            instance.Initialize();
        }
        catch (Exception exception)
        {
            Log<DeviceInfoBuilder>.Error(exception, "DeviceInfoBuilder.Initialize error");
        }
        return instance;
    }

    public static DeviceInfoBase ReflectPlatformDeviceInfo(string qualifiedTypeName)
    {
        if (ReflectionHelper.TryResolve(qualifiedTypeName, out DeviceInfoBase? instance))
            return instance;
        Log<DeviceInfoBuilder>.Warn(
            "Attempt to reflect " + qualifiedTypeName + " failed.  Returning DeviceInfoDefault.");
        return new DeviceInfoDefault();
    }
}
