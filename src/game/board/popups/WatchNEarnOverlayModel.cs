/*
 * Holds no data, only the two answers that view and controller exchange.
 */
namespace Tqv.UI.Models;

public sealed class WatchNEarnOverlayModel : ModelBase
{
    public enum PopUpAction { watch = 0, close = 1 }
}
