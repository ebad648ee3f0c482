namespace Norvo.Core.Platform;

public enum BatteryChargingStatus { NoValue = -1, Unknown, Charging, Discharging }
