using SkiaSharp;

namespace Norvo.GameEngine.UI.Internal;

/// <summary>Stores the new value of a property; the answer tells whether it is another one.</summary>
public static class SetPropertyUtility
{
    public static bool SetColor(ref SKColorF currentValue, SKColorF newValue) => SetStruct(ref currentValue, newValue);

    public static bool SetStruct<T>(ref T currentValue, T newValue) where T : struct => Set(ref currentValue, newValue);

    public static bool SetClass<T>(ref T currentValue, T newValue) where T : class? => Set(ref currentValue, newValue);

    private static bool Set<T>(ref T currentValue, T newValue)
    {
        if (EqualityComparer<T>.Default.Equals(currentValue, newValue))
            return false;
        currentValue = newValue;
        return true;
    }
}
