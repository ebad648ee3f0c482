namespace Tools.Road;

/// <summary>The game has not kept a promise. The message says which.</summary>
public sealed class RoadFailure(string message) : Exception(message)
{
    public static void Unless(bool isKept, string message)
    {
        if (!isKept)
            throw new RoadFailure(message);
    }
}
