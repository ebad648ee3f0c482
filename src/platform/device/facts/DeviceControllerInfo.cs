namespace Norvo.Core.Platform;

/// <summary>An input device.</summary>
/// <param name="ApiMethod">One of <see cref="DeviceInfoApiMethod"/>.</param>
public sealed record DeviceControllerInfo(
    DeviceControllerType DeviceControllerType, string DeviceControllerName, string ApiMethod);
