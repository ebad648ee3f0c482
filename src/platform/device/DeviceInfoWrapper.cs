using Norvo.Core.Util;

namespace Norvo.Core.Platform;

/// <summary>Answers as the wrapped facts do: the base for whoever changes only some of them.</summary>
public abstract class DeviceInfoWrapper(DeviceInfoBase wrapped) : DeviceInfoBase
{
    public override string PersistentDataPath => wrapped.PersistentDataPath;
    public override TriState AreRemoteNotificationsEnabled => wrapped.AreRemoteNotificationsEnabled;
    public override TriState AreNotificationsDisplayed => wrapped.AreNotificationsDisplayed;
    public override string CarrierName => wrapped.CarrierName;
    public override string ConnectionType => wrapped.ConnectionType;
    public override TriState IsAdTrackingEnabled => wrapped.IsAdTrackingEnabled;
    public override string LocaleCode => wrapped.LocaleCode;
    public override string PreferredLanguage => wrapped.PreferredLanguage;
    public override string TimeZone => wrapped.TimeZone;
    public override FormFactor FormFactor => wrapped.FormFactor;
    public override ClientId ClientId => wrapped.ClientId;
    public override string OperatingSystem => wrapped.OperatingSystem;
    public override Platform Platform => wrapped.Platform;
    public override string Manufacturer => wrapped.Manufacturer;
    public override string DeviceModel => wrapped.DeviceModel;
    public override string DeviceUniqueIdentifier => wrapped.DeviceUniqueIdentifier;
    public override string UserAgent => wrapped.UserAgent;
    public override string DeviceName => wrapped.DeviceName;
    public override double DeviceMemoryMB => wrapped.DeviceMemoryMB;
    public override double CurrentMemoryMB => wrapped.CurrentMemoryMB;
    public override double RemainingMemoryMB => wrapped.RemainingMemoryMB;
    public override Version? OperatingSystemVersion => wrapped.OperatingSystemVersion;
    public override string GPUManufacturer => wrapped.GPUManufacturer;
    public override GPUArchitecture GPUArchitecture => wrapped.GPUArchitecture;
    public override string GPUName => wrapped.GPUName;
    public override int GPUMemorySize => wrapped.GPUMemorySize;
    public override GPUMemoryType GPUMemoryType => wrapped.GPUMemoryType;
    public override string GPUDriverVersion => wrapped.GPUDriverVersion;
    public override string GPUDriverList => wrapped.GPUDriverList;
    public override string GraphicsApiName => wrapped.GraphicsApiName;
    public override string GraphicsApiVersion => wrapped.GraphicsApiVersion;
    public override string GraphicsApiFeatureLevel => wrapped.GraphicsApiFeatureLevel;
    public override IReadOnlyList<string> AudioDevices => wrapped.AudioDevices;
    public override string AudioPrimaryInputDevice => wrapped.AudioPrimaryInputDevice;
    public override string AudioPrimaryOutputDevice => wrapped.AudioPrimaryOutputDevice;
    public override string AudioPrimaryOutputChannels => wrapped.AudioPrimaryOutputChannels;
    public override string CPUManufacturerName => wrapped.CPUManufacturerName;
    public override string CPUArchitectureName => wrapped.CPUArchitectureName;
    public override string CPUProcessorName => wrapped.CPUProcessorName;
    public override int CPUMaxClockSpeedInMhz => wrapped.CPUMaxClockSpeedInMhz;
    public override int CPUNumberOfPhysicalCores => wrapped.CPUNumberOfPhysicalCores;
    public override int CPUNumberOfLogicalCores => wrapped.CPUNumberOfLogicalCores;
    public override int DeviceBatteryLevelPercentage => wrapped.DeviceBatteryLevelPercentage;
    public override PowerMode DevicePowerMode => wrapped.DevicePowerMode;
    public override BatteryChargingStatus DeviceBatteryChargingStatus => wrapped.DeviceBatteryChargingStatus;
    public override int DisplayCount => wrapped.DisplayCount;
    public override Size VirtualScreenSize => wrapped.VirtualScreenSize;
    public override Size MainDisplaySize => wrapped.MainDisplaySize;
    public override Size MainDisplayPhysicalSize => wrapped.MainDisplayPhysicalSize;
    public override Rect MainDisplayNotchFrame => wrapped.MainDisplayNotchFrame;
    public override float MainDisplayDpi => wrapped.MainDisplayDpi;
    public override int MainDisplayRefreshRate => wrapped.MainDisplayRefreshRate;
    public override int ScreenHeight => wrapped.ScreenHeight;
    public override int ScreenWidth => wrapped.ScreenWidth;
    public override double ScreenDpi => wrapped.ScreenDpi;
    public override PhysicalMemoryInfo[] PhysicalMemoryInfos => wrapped.PhysicalMemoryInfos;
    public override MemoryUtilizationInfo MemoryUtilizationInfo => wrapped.MemoryUtilizationInfo;
    public override float TemperatureInCelsius => wrapped.TemperatureInCelsius;
    public override ThermalState ThermalState => wrapped.ThermalState;
    public override IReadOnlyCollection<DeviceStorageInfo> DeviceStorageInfos => wrapped.DeviceStorageInfos;
    public override DeviceControllerInfo[] DeviceControllerInfos => wrapped.DeviceControllerInfos;
    public override string AndroidId => wrapped.AndroidId;
    public override string AmazonAdvertisingId => wrapped.AmazonAdvertisingId;
    public override string GoogleAdvertisingId => wrapped.GoogleAdvertisingId;
    public override string GoogleAppSetId => wrapped.GoogleAppSetId;

    public override Task<int> CPULoadPercentage() => wrapped.CPULoadPercentage();

    public override MemoryUtilizationInfo GetMemoryUtilizationInfo(MemoryUtilizationCounters counters) =>
        wrapped.GetMemoryUtilizationInfo(counters);
}
