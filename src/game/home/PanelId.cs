namespace Tqv.UI.Views;

/// <summary>The tabs of home and of the friends' screen. Analytics know them by their names in lower case.</summary>
public enum PanelId
{
    Profile = 0,
    Puzzles = 1,
    Home = 2,
    Tournaments = 3,
    Store = 4,
    Friends_Invite = 5,
    Friends_View = 6,
}
