/*
 * Starts the measurements named on the command line, or the usual list, and prints each figure as
 * soon as it is there. The same program also serves as the child process: if the first word is
 * Child.Word, the rest goes to Child.Run and no table is printed. The exit code is 0 when all have
 * run to their end, 1 when one has broken off and 2 when no name is known.
 */
using System.Globalization;
using Norvo.Core;
using Tools.Road;

namespace Bench;

/// <summary>Prints figures, no verdicts: <c>./bench [NAME]</c></summary>
public static class Program
{
    /// <summary>Everything that is measured; a new one is one line here and a file of its own.</summary>
    private static readonly Measurement[] Measurements =
    [
        CoreMeasurements.Core,
        PlatformMeasurements.Platform,
        PuzzleMeasurements.Puzzles,
        MakingMeasurements.Making,
        EngineMeasurements.Drawing,
        WidgetMeasurements.Widgets,
        SignInMeasurements.SignIn,
        StartMeasurements.Start,
        StartMeasurements.Restart,
        PopupMeasurements.Popups,
        ServicesMeasurements.Services,
        HomeMeasurements.Home,
        BoardMeasurements.Board,
        PlayerMeasurements.Player,
        RoadMeasurements.Puzzles,
        RoadMeasurements.Tests,
    ];

    public static int Main(string[] args)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        PlatformHost.Start();
        if (args is [Child.Word, .. var words])
            return Child.Run(words);

        // Road can only be asked for by name, since it repeats figures that the usual list already
        // holds.
        Measurement[] known = [.. Measurements, RoadMeasurements.Road];
        // The order is that of the list, not of the words: "services platform" runs platform
        // first. An unknown name beside a known one is passed over.
        var chosen = args.Length == 0 ? Measurements : Array.FindAll(known, each => args.Contains(each.Name));
        if (chosen.Length == 0)
        {
            Console.Error.WriteLine($"Known measurements: {string.Join(", ", known.Select(each => each.Name))}");
            return 2;
        }

        Console.WriteLine($"{"name",-64} {"figure",10} {"",-5} {"reference",10} {"ratio",6} {"limit",6}");
        // Count goes through all of them, so one that breaks off does not keep the next from
        // running.
        return chosen.Count(Print) == chosen.Length ? 0 : 1;
    }

    /// <returns>False when it has broken off.</returns>
    private static bool Print(Measurement measurement)
    {
        try
        {
            // Without a reference the ratio is null too, and both columns stay blank; 6 beside a
            // reference of 4 gives 1.50.
            foreach (var figure in measurement.Run())
                Console.WriteLine((
                    $"{$"{measurement.Name}: {figure.Name}",-64} {figure.Value,10:0.###} {figure.Unit,-5} "
                    + $"{figure.Reference,10:0.###} {figure.Value / figure.Reference,6:0.00} "
                    + $"{figure.Limit,6:0.#}").TrimEnd());
            return true;
        }
        catch (Exception failure) when (failure is IOException or RoadFailure or VisitEnded)
        {
            Console.Error.WriteLine($"{measurement.Name}: {failure.Message}");
            return false;
        }
    }
}
