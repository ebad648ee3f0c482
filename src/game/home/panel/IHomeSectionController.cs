namespace Tqv.UI.Views;

public interface IHomeSectionController : IDisposable
{
    /// <summary>On each visit at which the section shows, and when there is news of the player.</summary>
    void RefreshView();
}
