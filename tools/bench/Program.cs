using System.Globalization;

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
        WindowMeasurements.Window,
        SignInMeasurements.SignIn,
        GameMeasurements.Start,
        GameMeasurements.Restart,
        PopupMeasurements.Popups,
        ServicesMeasurements.Services,
        HomeMeasurements.Home,
        BoardMeasurements.Board,
        PlayerMeasurements.Player,
    ];

    public static int Main(string[] args)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        switch (args)
        {
            case [WindowMeasurements.ChildWord, .. var words]:
                return WindowMeasurements.RunChild(words);
            case [GameMeasurements.ChildWord, .. var words]:
                return GameMeasurements.RunChild(words);
            case [HomeMeasurements.ChildWord, .. var words]:
                return HomeMeasurements.RunChild(words);
            case [BoardMeasurements.ChildWord, .. var words]:
                return BoardMeasurements.RunChild(words);
            case [PlayerMeasurements.ChildWord, .. var words]:
                return PlayerMeasurements.RunChild(words);
            case [PopupMeasurements.ChildWord, .. var words]:
                return PopupMeasurements.RunChild(words);
            case [SignInMeasurements.ChildWord, .. var words]:
                return SignInMeasurements.RunChild(words);
        }

        var chosen = args.Length == 0 ? Measurements : Array.FindAll(Measurements, each => args.Contains(each.Name));
        if (chosen.Length == 0)
        {
            Console.Error.WriteLine($"Known measurements: {string.Join(", ", Measurements.Select(each => each.Name))}");
            return 2;
        }

        Console.WriteLine($"{"name",-56} {"figure",16} {"reference",14} {"ratio",7}");
        foreach (var measurement in chosen)
        foreach (var figure in measurement.Run())
        {
            var reference = figure.Reference is { } value ? $"{value,14:0.###} {figure.Value / value,7:0.00}" : "";
            var name = $"{measurement.Name}: {figure.Name}";
            Console.WriteLine($"{name,-56} {figure.Value,10:0.###} {figure.Unit,-5} {reference}".TrimEnd());
        }
        return 0;
    }
}
