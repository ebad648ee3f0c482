using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.Platform;

/// <summary>The facts as all services get them: no read fails, no text is missing, and what does not change is asked
/// of the platform only until there is an answer.</summary>
public sealed class DeviceInfoCacheDecorator : DeviceInfoBase
{
    private const string Unknown = DeviceInfoConstants.UnknownValue;

    private readonly ConcurrentDictionary<string, object> remembered = new();

    public DeviceInfoCacheDecorator(DeviceInfoBase wrappedInstance, bool prePopulateCache)
    {
        BaseInstance = wrappedInstance;
        if (prePopulateCache)
            _ = (PersistentDataPath, DeviceUniqueIdentifier, ScreenWidth, ScreenHeight, ScreenDpi);
    }

    /// <summary>What is remembered of a fact. Each step takes in those before it: an answer that says something, any
    /// valid one, the neutral value after an error, the neutral value after an invalid answer.</summary>
    private enum Keep { Nothing, NotZero, Valid, AfterFailure, Always }

    public DeviceInfoBase BaseInstance { get; }

    private string BaseName => KnownTypes.NameOf(BaseInstance.GetType());

    public override string PersistentDataPath => Ask(it => it.PersistentDataPath, "", Fault.Null, Keep.Always);
    public override TriState AreRemoteNotificationsEnabled =>
        Ask(it => it.AreRemoteNotificationsEnabled, TriState.Unknown);
    public override TriState AreNotificationsDisplayed => Ask(it => it.AreNotificationsDisplayed, TriState.Unknown);
    public override string CarrierName => Ask(it => it.CarrierName, Unknown, Fault.Null, Keep.Valid);
    public override string ConnectionType => Ask(it => it.ConnectionType, Unknown, Fault.Empty);
    public override TriState IsAdTrackingEnabled => Ask(it => it.IsAdTrackingEnabled, TriState.Unknown);
    public override string LocaleCode => Ask(it => it.LocaleCode, Unknown, Fault.Empty);
    public override string PreferredLanguage => Ask(it => it.PreferredLanguage, Unknown, Fault.Empty);
    public override string TimeZone => Ask(it => it.TimeZone, Unknown, Fault.Empty);
    public override FormFactor FormFactor => Ask(it => it.FormFactor, FormFactor.Unknown, Fault.NoValue, Keep.Valid);
    public override ClientId ClientId => Ask(it => it.ClientId, ClientId.Unknown, keep: Keep.Valid);
    public override string OperatingSystem => Ask(it => it.OperatingSystem, Unknown, Fault.Null, Keep.Valid);
    public override Platform Platform => Ask(it => it.Platform, Platform.Unknown, Fault.NoValue, Keep.Valid);
    public override string Manufacturer => Ask(it => it.Manufacturer, Unknown, Fault.Null, Keep.Valid);
    public override string DeviceModel => Ask(it => it.DeviceModel, Unknown, Fault.Null, Keep.Valid);
    public override string DeviceUniqueIdentifier =>
        Ask(it => it.DeviceUniqueIdentifier, Unknown, Fault.Empty, Keep.Always);
    public override string UserAgent => Ask(it => it.UserAgent, Unknown, Fault.Empty, Keep.Always);
    public override string DeviceName => Ask(it => it.DeviceName, Unknown, Fault.Null);
    public override double DeviceMemoryMB => Ask(it => it.DeviceMemoryMB, 0, Fault.Negative, Keep.Valid);
    public override double CurrentMemoryMB => Ask(it => it.CurrentMemoryMB, 0, Fault.Negative);
    public override double RemainingMemoryMB => Ask(it => it.RemainingMemoryMB, 0);
    public override Version? OperatingSystemVersion =>
        Ask(it => it.OperatingSystemVersion, null, Fault.Quiet, Keep.Valid);
    public override string GPUManufacturer => Ask(it => it.GPUManufacturer, Unknown, Fault.Empty, Keep.Always);
    public override GPUArchitecture GPUArchitecture =>
        Ask(it => it.GPUArchitecture, GPUArchitecture.Unknown, Fault.NoValue, Keep.Valid);
    public override string GPUName => Ask(it => it.GPUName, Unknown, Fault.Empty, Keep.Always);
    public override int GPUMemorySize => Ask(it => it.GPUMemorySize, 0, Fault.Negative, Keep.Valid);
    public override GPUMemoryType GPUMemoryType =>
        Ask(it => it.GPUMemoryType, GPUMemoryType.Unknown, Fault.NoValue, Keep.Valid);
    public override string GPUDriverVersion => Ask(it => it.GPUDriverVersion, Unknown, Fault.Empty, Keep.Always);
    public override string GPUDriverList => Ask(it => it.GPUDriverList, Unknown, Fault.Empty, Keep.Always);
    public override string GraphicsApiName => Ask(it => it.GraphicsApiName, Unknown, Fault.Empty, Keep.Always);
    public override string GraphicsApiVersion => Ask(it => it.GraphicsApiVersion, Unknown, Fault.Empty, Keep.Always);
    public override string GraphicsApiFeatureLevel =>
        Ask(it => it.GraphicsApiFeatureLevel, Unknown, Fault.Empty, Keep.Always);
    public override IReadOnlyList<string> AudioDevices => Ask(it => it.AudioDevices, [], Fault.Quiet);
    public override string AudioPrimaryInputDevice => Ask(it => it.AudioPrimaryInputDevice, Unknown, Fault.Quiet);
    public override string AudioPrimaryOutputDevice => Ask(it => it.AudioPrimaryOutputDevice, Unknown, Fault.Quiet);
    public override string AudioPrimaryOutputChannels => Ask(it => it.AudioPrimaryOutputChannels, Unknown, Fault.Quiet);
    public override string CPUManufacturerName => Ask(it => it.CPUManufacturerName, Unknown, Fault.Quiet, Keep.Always);
    public override string CPUArchitectureName => Ask(it => it.CPUArchitectureName, Unknown, Fault.Empty, Keep.Always);
    public override string CPUProcessorName => Ask(it => it.CPUProcessorName, Unknown, Fault.Empty, Keep.Always);
    public override int CPUMaxClockSpeedInMhz => Ask(it => it.CPUMaxClockSpeedInMhz, 0, Fault.Negative, Keep.NotZero);
    public override int CPUNumberOfPhysicalCores =>
        Ask(it => it.CPUNumberOfPhysicalCores, 0, Fault.Negative, Keep.NotZero);
    public override int CPUNumberOfLogicalCores =>
        Ask(it => it.CPUNumberOfLogicalCores, 0, Fault.Negative, Keep.NotZero);
    public override int DeviceBatteryLevelPercentage => Ask(it => it.DeviceBatteryLevelPercentage, 0, Fault.Negative);
    public override PowerMode DevicePowerMode => Ask(it => it.DevicePowerMode, PowerMode.Unknown, Fault.NoValue);
    public override BatteryChargingStatus DeviceBatteryChargingStatus =>
        Ask(it => it.DeviceBatteryChargingStatus, BatteryChargingStatus.Unknown, Fault.NoValue);
    public override int DisplayCount => Ask(it => it.DisplayCount, 0, Fault.Negative);
    public override Size VirtualScreenSize => Ask(it => it.VirtualScreenSize, new(), Fault.Null);
    public override Size MainDisplaySize => Ask(it => it.MainDisplaySize, new(), Fault.Null);
    public override Size MainDisplayPhysicalSize => Ask(it => it.MainDisplayPhysicalSize, new(), Fault.Null);
    public override Rect MainDisplayNotchFrame => Ask(it => it.MainDisplayNotchFrame, new(), Fault.Null);
    public override float MainDisplayDpi => Ask(it => it.MainDisplayDpi, 0, Fault.Negative);
    public override int MainDisplayRefreshRate => Ask(it => it.MainDisplayRefreshRate, 0, Fault.Negative);
    public override int ScreenHeight => Ask(it => it.ScreenHeight, 0, Fault.Negative, Keep.NotZero);
    public override int ScreenWidth => Ask(it => it.ScreenWidth, 0, Fault.Negative, Keep.NotZero);
    public override double ScreenDpi => Ask(it => it.ScreenDpi, 0, Fault.Negative, Keep.NotZero);
    public override PhysicalMemoryInfo[] PhysicalMemoryInfos =>
        Ask(it => it.PhysicalMemoryInfos, [], Fault.Null, Keep.AfterFailure);
    public override float TemperatureInCelsius => Ask(it => it.TemperatureInCelsius, 0, Fault.NoValue);
    public override ThermalState ThermalState => Ask(it => it.ThermalState, ThermalState.Unknown, Fault.NoValue);
    public override IReadOnlyCollection<DeviceStorageInfo> DeviceStorageInfos =>
        Ask(it => it.DeviceStorageInfos, [], Fault.Null);
    public override DeviceControllerInfo[] DeviceControllerInfos => Ask(it => it.DeviceControllerInfos, [], Fault.Null);
    public override string AndroidId => Ask(it => it.AndroidId, Unknown, Fault.Null, Keep.Valid);
    public override string AmazonAdvertisingId => Ask(it => it.AmazonAdvertisingId, Unknown, Fault.Null);
    public override string GoogleAdvertisingId => Ask(it => it.GoogleAdvertisingId, Unknown, Fault.Null);
    public override string GoogleAppSetId => Ask(it => it.GoogleAppSetId, Unknown, Fault.Null);

    public override async Task<int> CPULoadPercentage()
    {
        try
        {
            return await BaseInstance.CPULoadPercentage();
        }
        catch (Exception exception)
        {
            LogFailure(exception, nameof(CPULoadPercentage));
            return -1;
        }
    }

    public override MemoryUtilizationInfo GetMemoryUtilizationInfo(MemoryUtilizationCounters counters) =>
        Ask(it => it.GetMemoryUtilizationInfo(counters), new(), Fault.Null);

    private T Ask<T>(
        Func<DeviceInfoBase, T> read, T neutral, Fault? fault = null, Keep keep = Keep.Nothing,
        [CallerMemberName] string fact = "")
    {
        if (remembered.TryGetValue(fact, out var known))
            return (T)known;

        T answer;
        Keep keptBy;
        try
        {
            answer = read(BaseInstance);
            keptBy = EqualityComparer<T>.Default.Equals(answer, neutral) ? Keep.Valid : Keep.NotZero;
            if (fault?.IsIn(answer) == true)
            {
                LogFault(fault, fact);
                (answer, keptBy) = (neutral, Keep.Always);
            }
        }
        catch (Exception exception)
        {
            LogFailure(exception, fact);
            (answer, keptBy) = (neutral, Keep.AfterFailure);
        }
        if (keep >= keptBy)
            remembered[fact] = answer!;
        return answer;
    }

    private void LogFault(Fault fault, string fact)
    {
        var message = "{0}." + fact + fault.Complaint;
        // Many a device has no battery.
        if (fact == nameof(DeviceBatteryLevelPercentage))
            Log<DeviceInfoCacheDecorator>.Warn(message, BaseName);
        else if (fault.Complaint is not null)
            Log<DeviceInfoCacheDecorator>.Error(message, BaseName);
    }

    private void LogFailure(Exception exception, string fact) =>
        Log<DeviceInfoCacheDecorator>.Error(exception, "{0}." + fact + " failed.", BaseName);

    /// <summary>A kind of answer that counts as none. Without a complaint it is expected, and not logged.</summary>
    private sealed record Fault(Func<object?, bool> IsIn, string? Complaint)
    {
        public static readonly Fault Quiet = new(answer => answer is null || IsBlank(answer), null);
        public static readonly Fault Null = new(answer => answer is null, " returned null.");
        public static readonly Fault Empty = new(answer => answer is null or "", " returned null or empty value.");
        public static readonly Fault Negative =
            new(answer => ConvertInvariant.ToDouble(answer) < 0, " returned negative value.");
        public static readonly Fault NoValue =
            new(answer => answer is -1000f || answer!.ToString() == nameof(NoValue), " returned no value.");

        private static bool IsBlank(object answer) => answer is string text && string.IsNullOrWhiteSpace(text);
    }
}
