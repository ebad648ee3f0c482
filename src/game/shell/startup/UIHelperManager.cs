using Engine;

namespace Tqv.Core;

/// <summary>Lifts a control over a tutorial's veil. First comes the canvas, then what makes it answer clicks; they go
/// in the opposite order.</summary>
public static class UIHelperManager
{
    public static void EnableCanvas(Node? item, bool state, int sortingOrder)
    {
        var lift = LiftOf(item);
        if (state && lift is null)
            item?.Attach(new Lift(sortingOrder));
        else if (!state && lift is { AnswersPointer: false })
            lift.Enabled = false;
    }

    public static void EnableGraphicRaycaster(Node? item, bool state) => LiftOf(item)?.AnswersPointer = state;

    /// <summary>Both steps, in the right order.</summary>
    public static void Lift(Node item, bool state, int sortingOrder, bool answersPointer)
    {
        EnableGraphicRaycaster(item, false);
        EnableCanvas(item, state, sortingOrder);
        EnableGraphicRaycaster(item, answersPointer);
    }

    private static Lift? LiftOf(Node? item) =>
        item?.Components.OfType<Lift>().FirstOrDefault(static lift => lift.Enabled);
}
