using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

public enum CursorMove { Left, Right, Up, Down, First, Last }
