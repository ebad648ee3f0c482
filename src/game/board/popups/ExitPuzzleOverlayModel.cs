/*
 * Holds no data; it fills the model's place in ExitPuzzleOverlayController's base class.
 */
namespace Tqv.UI.Models;

public sealed class ExitPuzzleOverlayModel : ModelBase;
