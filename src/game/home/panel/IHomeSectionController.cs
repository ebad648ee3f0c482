using Engine;
using Tqv.Core;
using Tqv.UI.Controllers;
using Tqv.UI.Models;
using static Tqv.UI.Models.HomePanelModel;

namespace Tqv.UI.Views;

public interface IHomeSectionController : IDisposable
{
    /// <summary>On each visit at which the section shows, and when there is news of the player.</summary>
    void RefreshView();
}
