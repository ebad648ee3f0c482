namespace Norvo.Core.Util;

/// <summary>A box that remembers whether it was ever filled.</summary>
public sealed class Ref<T>
{
    private T? value;

    public bool IsSet { get; private set; }

    public T? Value
    {
        get => value;
        set
        {
            this.value = value;
            IsSet = true;
        }
    }
}
