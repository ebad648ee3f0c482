namespace Norvo.Mvt.Services.Track;

public enum Gender { Male, Female, Unknown }
