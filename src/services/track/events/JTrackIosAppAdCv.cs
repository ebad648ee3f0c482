namespace Norvo.Mvt.Services.Track;

/// <summary>The value of a player to an advertiser, as it is told to the maker of his phone.</summary>
public static class JTrackIosAppAdCv
{
    public enum EIosCoarseValue { None, Low, Medium, High }
}
