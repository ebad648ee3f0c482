namespace Norvo.Core.Util;

/// <summary>Assigns fields and tells when one has really changed.</summary>
/// <typeparam name="TProp">Names the properties of the owner, as a rule an enumeration.</typeparam>
public class PropertyUpdatedNotifier<TProp>
{
    public event EventHandler<PropertyUpdatedEventArgs<TProp>>? PropertyUpdated;

    /// <summary>True when <paramref name="current"/> was different and has been assigned.</summary>
    public bool TryNotifyPropertyUpdated<TType>(ref TType current, TType value, TProp property)
    {
        if (EqualityComparer<TType>.Default.Equals(current, value))
            return false;
        current = value;
        NotifyPropertyUpdated(property);
        return true;
    }

    public void NotifyPropertyUpdated(TProp property) =>
        PropertyUpdated?.Invoke(this, new PropertyUpdatedEventArgs<TProp>(property));
}

public class PropertyUpdatedEventArgs<TProp>(TProp property) : EventArgs
{
    public TProp Property { get; } = property;
}
