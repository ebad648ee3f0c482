namespace Norvo.Core.Util;

public static class ResultHelper
{
    /// <summary>Says that a result is dropped on purpose.</summary>
    public static T DropErrors<T>(this T result)
        where T : Result?
    {
        result?.PreventUncheckedError();
        return result;
    }
}
