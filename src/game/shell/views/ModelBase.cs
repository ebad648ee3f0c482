namespace Tqv.UI.Models;

/// <summary>What a screen shows.</summary>
public abstract class ModelBase;
