/*
 * A memory stream that calls back on flushing and on disposal.
 */
namespace Norvo.Core.Util;

/// <summary>Hands over what was written before it goes.</summary>
public class OnDisposeStream(Action<MemoryStream> actionDispose, Action actionFlush) : MemoryStream
{
    public override void Flush()
    {
        actionFlush();
        base.Flush();
    }

    protected override void Dispose(bool disposing)
    {
        try
        {
            // Closing ends CanWrite, so a second disposal does not hand over again. The stream
            // closes even if the action fails.
            if (disposing && CanWrite)
                actionDispose(this);
        }
        finally
        {
            base.Dispose(disposing);
        }
    }
}
