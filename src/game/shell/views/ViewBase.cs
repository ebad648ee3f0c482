using Engine;

namespace Tqv.UI.Views;

/// <summary>What a controller drives: a screen, a pop-up, or a part of one such as a card.</summary>
public abstract class ViewBase : Node;
