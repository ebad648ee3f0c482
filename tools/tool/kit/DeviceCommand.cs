/*
 * Prints every public property of DeviceInfoBase with its value. Run first opens the data folder,
 * makes an application the main one and opens a window, and only then builds the facts.
 */
using Engine;
using Norvo.Core.JLogger;
using Norvo.Core.Platform;

namespace Tools.Kit;

public static class DeviceCommand
{
    public static readonly ToolCommand Command = new(
        "device", "[--data DIR]", "all that is known about this device and installation", Run);

    private static int Run(string[] args)
    {
        using var folder = DataFolder.Open(ToolOptions.Take(ref args, "--data"));
        if (folder is null)
            return 1;
        using var application = new Application(folder, _ => { }).MakeMain();
        // It tells of the display. Where there is none, the other facts remain.
        application.OpenWindow("Velloran", out _);

        var facts = new DeviceInfoBuilder().BuildCaching();
        // Reflection finds the properties, so a new one appears without a change here. Names are
        // padded to 30 columns.
        foreach (var fact in typeof(DeviceInfoBase).GetProperties())
            Console.WriteLine($"{fact.Name,-30} {PrintUtil.ConvertToString(fact.GetValue(facts))}");
        return 0;
    }
}
