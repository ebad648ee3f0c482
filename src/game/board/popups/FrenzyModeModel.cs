/*
 * Gives the frenzy pop-up the model its controller expects; it carries no data.
 */
namespace Tqv.UI.Models;

public sealed class FrenzyModeModel : ModelBase;
