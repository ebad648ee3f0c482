namespace Norvo.Mvt.Services.Track;

public enum AppFriendAction { Add, Remove }
