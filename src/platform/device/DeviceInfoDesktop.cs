using System.Reflection;
using System.Runtime.InteropServices;
using Engine;

namespace Norvo.Core.Platform;

/// <summary>The facts of a computer, as the servers are used to hear them of phones.</summary>
public sealed class DeviceInfoDesktop : DeviceInfoBase
{
    private const string IdentifierKey = "Norvo_Core_EngineUtil_DeviceInfo_DeviceUniqueIdentifierKey";

    private readonly Application application = Application.Main;

    public override string PersistentDataPath => application.Folder?.Path ?? "";
    public override TriState IsAdTrackingEnabled => TriState.False;
    public override FormFactor FormFactor => FormFactor.Desktop;
    public override Platform Platform => Platform.Android;
    public override string OperatingSystem => RuntimeInformation.OSDescription;
    public override Version OperatingSystemVersion => Environment.OSVersion.Version;
    public override string Manufacturer => MachineRecords.Maker;
    public override string DeviceModel => MachineRecords.Model;

    /// <summary>Not the computer's own name, which often is its owner's.</summary>
    public override string DeviceName => DeviceModel;

    /// <summary>Made in the first run and stored.</summary>
    public override string DeviceUniqueIdentifier
    {
        get
        {
            var identifier = application.Preferences.GetString(IdentifierKey);
            if (identifier == "")
            {
                identifier = Guid.NewGuid().ToString();
                application.Preferences.SetString(IdentifierKey, identifier);
                application.Preferences.Save();
            }
            return identifier;
        }
    }

    public override string UserAgent
    {
        get
        {
            var program = Assembly.GetEntryAssembly()?.GetName();
            return $"{program?.Name}/{program?.Version} @{SystemFamily}; U; {OperatingSystem}; {DeviceModel}_";
        }
    }

    public override double DeviceMemoryMB => ToMegabytes(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes);
    public override double CurrentMemoryMB => ToMegabytes(Environment.WorkingSet);

    public override double RemainingMemoryMB
    {
        get
        {
            // The runtime looks at the whole machine only when it collects.
            GC.Collect(0);
            var memory = GC.GetGCMemoryInfo();
            return ToMegabytes(memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes);
        }
    }

    public override string CPUManufacturerName => MachineRecords.ProcessorMaker;
    public override string CPUArchitectureName => RuntimeInformation.OSArchitecture.ToString();
    public override string CPUProcessorName => MachineRecords.ProcessorName;
    public override int CPUMaxClockSpeedInMhz => MachineRecords.ProcessorMegahertz;
    public override int CPUNumberOfLogicalCores => Environment.ProcessorCount;

    public override string GPUManufacturer => Graphics.Maker ?? base.GPUManufacturer;
    public override string GPUName => Graphics.Device ?? base.GPUName;
    public override string GPUDriverVersion => Graphics.Driver ?? base.GPUDriverVersion;
    public override string GraphicsApiName => Graphics.Driver is null ? base.GraphicsApiName : "open_gl";
    public override string GraphicsApiVersion =>
        Graphics.Driver?.Split(' ').FirstOrDefault(word => Version.TryParse(word, out _)) ?? base.GraphicsApiVersion;

    public override int DeviceBatteryLevelPercentage => Hardware.BatteryLevel ?? 0;
    public override BatteryChargingStatus DeviceBatteryChargingStatus => Hardware.IsCharging switch
    {
        true => BatteryChargingStatus.Charging,
        false => BatteryChargingStatus.Discharging,
        null => BatteryChargingStatus.Unknown,
    };

    public override int DisplayCount => application.Screen?.DisplayCount ?? 0;
    public override Size VirtualScreenSize => MainDisplaySize;
    public override Size MainDisplaySize =>
        application.Screen is { DisplaySize: var size } ? new(size.X, size.Y) : new();
    public override Size MainDisplayPhysicalSize =>
        MainDisplayDpi is > 0 and var dpi ? new(MainDisplaySize.Width / dpi, MainDisplaySize.Height / dpi) : new();
    public override float MainDisplayDpi => application.Screen?.DotsPerInch ?? 0;
    public override int MainDisplayRefreshRate => (int)(application.Screen?.RefreshRate ?? 0);
    public override int ScreenHeight => (int)MainDisplaySize.Height;
    public override int ScreenWidth => (int)MainDisplaySize.Width;
    public override double ScreenDpi => MainDisplayDpi;

    public override DeviceControllerInfo[] DeviceControllerInfos =>
    [
        .. Controllers.Select(type => new DeviceControllerInfo(
            type, DeviceInfoConstants.UnknownValue, DeviceInfoApiMethod.EngineLegacyInputManager)),
    ];

    private static IEnumerable<DeviceControllerType> Controllers
    {
        get
        {
            if (Hardware.HasMouse)
                yield return DeviceControllerType.Mouse;
            if (Hardware.HasTouch)
                yield return DeviceControllerType.Touch;
        }
    }

    private static string SystemFamily =>
        System.OperatingSystem.IsWindows() ? "Windows"
        : System.OperatingSystem.IsMacOS() ? "MacOSX"
        : System.OperatingSystem.IsLinux() ? "Linux"
        : "Other";

    private GraphicsFacts Graphics => application.Screen?.Graphics ?? default;

    public override MemoryUtilizationInfo GetMemoryUtilizationInfo(MemoryUtilizationCounters counters)
    {
        return new()
        {
            PerformanceProfile = "Engine Memory Profiler",
            SystemUsedMemory = Measure(MemoryUtilizationCounters.SystemUsedMemory, Environment.WorkingSet),
            GCUsedMemory = Measure(MemoryUtilizationCounters.GcUsedMemory, GC.GetTotalMemory(false)),
            GCReservedMemory = Measure(
                MemoryUtilizationCounters.GcfReservedMemory, GC.GetGCMemoryInfo().TotalCommittedBytes),
        };

        long Measure(MemoryUtilizationCounters counter, long bytes) =>
            counters.HasFlag(counter) ? (long)ToMegabytes(bytes) : 0;
    }

    private static double ToMegabytes(long bytes) => bytes / 1048576.0;
}
