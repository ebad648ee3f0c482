namespace Norvo.Mvt.Services.Track;

/// <summary>Who took a payment.</summary>
public enum Provider
{
    Android, Att, FbCredits, GameCard, GlobalCollect, Itunes, Offerpal, Paymentech, PaypalEco, Sprint, Tmobile,
}
