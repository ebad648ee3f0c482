using System.Globalization;
using Norvo.Core.Util;

namespace Norvo.Core.Platform;

/// <summary>All that is known about the device and this installation. A fact that nobody overrides is unknown here.
/// </summary>
/// <remarks>A read may be slow. Services get a <see cref="DeviceInfoCacheDecorator"/>, whose reads never fail.
/// </remarks>
public abstract class DeviceInfoBase
{
    private const string Unknown = DeviceInfoConstants.UnknownValue;

    /// <summary>The folder for everything that the services store.</summary>
    public virtual string PersistentDataPath => "";

    public virtual TriState AreRemoteNotificationsEnabled => TriState.Unknown;
    public virtual TriState AreNotificationsDisplayed => TriState.Unknown;
    public virtual string CarrierName => Unknown;
    public virtual string ConnectionType => Unknown;
    public virtual TriState IsAdTrackingEnabled => TriState.Unknown;
    public virtual string LocaleCode =>
        CultureInfo.CurrentCulture.Name is { Length: > 0 } name ? name : "en-US";
    public virtual string PreferredLanguage => LocaleCode;

    /// <summary>By its name in the IANA database, such as Europe/Berlin.</summary>
    public virtual string TimeZone => TimeZoneInfo.Local switch
    {
        { Id: "" or "Local" } => Unknown,
        { HasIanaId: true, Id: var name } => name,
        { Id: var id } => TimeZoneInfo.TryConvertWindowsIdToIanaId(id, out var name)
            ? name
            : Unknown,
    };

    public virtual FormFactor FormFactor => FormFactor.Unknown;

    /// <summary>The kind of client as which the servers know this program.</summary>
    public virtual ClientId ClientId =>
        FormFactor == FormFactor.Tablet ? ClientId.AndroidTablet : ClientId.AndroidPhone;

    public virtual string OperatingSystem => Unknown;
    public virtual Platform Platform => Platform.Unknown;
    public virtual string Manufacturer => Unknown;
    public virtual string DeviceModel => Unknown;

    /// <summary>Identifies this installation, not its player.</summary>
    public abstract string DeviceUniqueIdentifier { get; }

    public virtual string UserAgent => Unknown;
    public virtual string DeviceName => Unknown;
    public virtual double DeviceMemoryMB => 0;

    /// <summary>What this program uses.</summary>
    public virtual double CurrentMemoryMB => 0;

    /// <summary>-1 when it is not known.</summary>
    public virtual double RemainingMemoryMB => -1;

    public virtual Version? OperatingSystemVersion => null;
    public virtual string GPUManufacturer => Unknown;
    public virtual GPUArchitecture GPUArchitecture => GPUArchitecture.Unknown;
    public virtual string GPUName => Unknown;

    /// <summary>In megabytes.</summary>
    public virtual int GPUMemorySize => 0;

    public virtual GPUMemoryType GPUMemoryType => GPUMemoryType.Unknown;
    public virtual string GPUDriverVersion => Unknown;
    public virtual string GPUDriverList => Unknown;
    public virtual string GraphicsApiName => Unknown;
    public virtual string GraphicsApiVersion => Unknown;
    public virtual string GraphicsApiFeatureLevel => Unknown;
    public virtual IReadOnlyList<string> AudioDevices => [];
    public virtual string AudioPrimaryInputDevice => Unknown;
    public virtual string AudioPrimaryOutputDevice => Unknown;
    public virtual string AudioPrimaryOutputChannels => Unknown;
    public virtual string CPUManufacturerName => Unknown;
    public virtual string CPUArchitectureName => Unknown;
    public virtual string CPUProcessorName => Unknown;
    public virtual int CPUMaxClockSpeedInMhz => 0;
    public virtual int CPUNumberOfPhysicalCores => 0;
    public virtual int CPUNumberOfLogicalCores => 0;
    public virtual int DeviceBatteryLevelPercentage => 0;
    public virtual PowerMode DevicePowerMode => PowerMode.Unknown;
    public virtual BatteryChargingStatus DeviceBatteryChargingStatus => BatteryChargingStatus.Unknown;
    public virtual int DisplayCount => 0;
    public virtual Size VirtualScreenSize => new();

    /// <summary>In pixels.</summary>
    public virtual Size MainDisplaySize => new();

    /// <summary>In inches.</summary>
    public virtual Size MainDisplayPhysicalSize => new();

    public virtual Rect MainDisplayNotchFrame => new();
    public virtual float MainDisplayDpi => 0;
    public virtual int MainDisplayRefreshRate => 0;

    /// <summary>In pixels.</summary>
    public virtual int ScreenHeight => 0;

    /// <inheritdoc cref="ScreenHeight"/>
    public virtual int ScreenWidth => 0;

    public virtual double ScreenDpi => 0;
    public virtual PhysicalMemoryInfo[] PhysicalMemoryInfos => [];
    public virtual MemoryUtilizationInfo MemoryUtilizationInfo =>
        GetMemoryUtilizationInfo(MemoryUtilizationCounters.All);

    /// <summary>-1000 when there is no value.</summary>
    public virtual float TemperatureInCelsius => 0;

    public virtual ThermalState ThermalState => ThermalState.Unknown;
    public virtual IReadOnlyCollection<DeviceStorageInfo> DeviceStorageInfos => [];
    public virtual DeviceControllerInfo[] DeviceControllerInfos => [];
    public virtual string AndroidId => Unknown;
    public virtual string AmazonAdvertisingId => Unknown;
    public virtual string GoogleAdvertisingId => Unknown;
    public virtual string GoogleAppSetId => Unknown;

    /// <summary>-1 when it is not measured.</summary>
    public virtual Task<int> CPULoadPercentage() => Task.FromResult(-1);

    /// <summary>Counters that were not asked for are 0.</summary>
    public virtual MemoryUtilizationInfo GetMemoryUtilizationInfo(MemoryUtilizationCounters counters) => new();

    /// <summary>Called once, before the first read.</summary>
    public virtual void Initialize()
    {
    }
}
