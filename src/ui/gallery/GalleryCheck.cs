using Engine;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>Opens an entry and does all that can be done to it, each time anew and at two scales. Tells every
/// exception, error on the console, text that leaves its place, and change that is not drawn.</summary>
public static class GalleryCheck
{
    private static readonly int[] Scales = [1, 2];

    /// <summary>Each fault once, with entry, step and scale where it was found first.</summary>
    public static IEnumerable<string> FaultsOf(GalleryEntry entry)
    {
        var places = new Dictionary<string, string>();
        foreach (var scale in Scales)
            foreach (var step in Try(entry, null, scale, places))
                Try(entry, step, scale, places);
        return places.Select(fault => $"{fault.Value}: {fault.Key}");
    }

    /// <summary>Answers what else can be done to the entry.</summary>
    private static IEnumerable<string> Try(
        GalleryEntry entry, string? step, int scale, Dictionary<string, string> places)
    {
        EngineConsole.Written += ReadConsole;
        try
        {
            var picture = new GalleryPicture(entry, new(540, 960), scale);
            var steps = picture.Exhibit.AllSteps.ToArray();
            var stage = picture.Exhibit.Stage;
            // Real pixels cost time, so only the smaller picture has them.
            using var kept = scale == Scales[0] ? new KeptPicture(stage) : null;
            kept?.Update();
            Array.Find(steps, each => each.Word == step)?.Run();
            picture.LetTimePass(() => kept?.Update());
            if (kept?.FindStalePixel() is { } pixel)
                Report($"The pixel at {pixel.X}, {pixel.Y} has changed and was not drawn anew");
            using var nowhere = SKSurface.CreateNull((int)stage.PixelSize.X, (int)stage.PixelSize.Y);
            stage.Draw(nowhere.Canvas);
            foreach (var fault in TextFaults.On(stage))
                Report(fault);
            stage.Clear();
            return steps.Select(each => each.Word);
        }
        catch (Exception exception)
        {
            Report(exception.ToString());
            return [];
        }
        finally
        {
            EngineConsole.Written -= ReadConsole;
        }

        void Report(string fault) =>
            places.TryAdd(fault, $"{entry.Name}{(step is null ? "" : "/" + step)} at scale {scale}");

        void ReadConsole(ConsoleEntry line)
        {
            if (line.Kind is ConsoleEntryKind.Error or ConsoleEntryKind.Exception or ConsoleEntryKind.Assert)
                Report(line.Text);
        }
    }
}
