namespace Norvo.Core.Platform;

public enum DeviceControllerType { Unknown, Touch, Mouse, Keyboard, GameController }
