/*
 * Names the cursor steps that BoardKeys assigns to keys and Cursor carries out.
 */
namespace Tqv.UI.Views;

public enum CursorMove { Left, Right, Up, Down, First, Last }
