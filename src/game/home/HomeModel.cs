/*
 * Holds no data; it fills the model's place in HomeController's base.
 */
namespace Tqv.UI.Models;

public sealed class HomeModel : ModelBase;
