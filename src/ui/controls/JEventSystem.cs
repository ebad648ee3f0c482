using Engine;
using Norvo.Core.JLogger;

namespace Norvo.GameEngine.UI;

/// <summary>Lets a drag begin after the same way on every display: the threshold of the stage's pointer follows the
/// scale of the canvas.</summary>
public class JEventSystem : Component
{
    private bool followsScale = true;
    private int threshold = 50;

    public bool useScreenDPIForDragThreshold
    {
        get => followsScale;
        set
        {
            followsScale = value;
            Update();
        }
    }

    /// <summary>In units of the canvas.</summary>
    public int dpiDragThreshold
    {
        get => threshold;
        set
        {
            threshold = value;
            Update();
        }
    }

    public Canvas? rootCanvas => IsAttached ? Node.Stage?.Default : null;

    public void SetDragThresholdBasedOnDPI()
    {
        if (rootCanvas is { } canvas)
            canvas.Stage!.Pointer.DragThreshold = (int)MathF.Round(canvas.ScaleFactor * threshold);
        else
            Log<JEventSystem>.Error("Unable to set drag threshold based on DPI because a canvas could not be found");
    }

    protected override void OnEnabled()
    {
        rootCanvas!.Rescaled += Update;
        Update();
    }

    protected override void OnDisabled() => rootCanvas!.Rescaled -= Update;

    private void Update()
    {
        if (followsScale && IsWorking)
            SetDragThresholdBasedOnDPI();
    }
}
