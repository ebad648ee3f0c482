using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using System.Text;
using Microsoft.Win32;
using Norvo.Core.Util;

namespace Norvo.Core.Platform;

/// <summary>What the operating system has on record about the machine; "Unknown" or 0 where it does not say.</summary>
internal static class MachineRecords
{
    public static string Maker => OperatingSystem.IsMacOS()
        ? "Apple"
        : Find("/sys/class/dmi/id/sys_vendor", @"BIOS\SystemManufacturer", "");

    public static string Model => Find("/sys/class/dmi/id/product_name", @"BIOS\SystemProductName", "hw.model");

    public static string ProcessorMaker =>
        Find("/proc/cpuinfo:vendor_id", @"CentralProcessor\0\VendorIdentifier", "machdep.cpu.vendor");

    public static string ProcessorName =>
        Find("/proc/cpuinfo:model name", @"CentralProcessor\0\ProcessorNameString", "machdep.cpu.brand_string");

    public static int ProcessorMegahertz
    {
        get
        {
            var text = Find("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq", @"CentralProcessor\0\~MHz", "");
            return StringUtil.ParseInt(text, 0) / (OperatingSystem.IsLinux() ? 1000 : 1);
        }
    }

    /// <param name="linux">A file, or a file and the name of a line in it.</param>
    /// <param name="windows">A value below the description of the machine.</param>
    /// <param name="mac">A name of the kernel's.</param>
    private static string Find(string linux, string windows, string mac)
    {
        var found = OperatingSystem.IsWindows() ? ReadRegistry(windows)
            : OperatingSystem.IsMacOS() ? ReadKernel(mac)
            : ReadFile(linux);
        return string.IsNullOrWhiteSpace(found) ? DeviceInfoConstants.UnknownValue : found.Trim();
    }

    private static string? ReadFile(string place)
    {
        var (path, line) = place.Split(':') is [var file, var name] ? (file, name) : (place, "");
        var found = File.Exists(path) ? File.ReadLines(path).FirstOrDefault(each => each.StartsWith(line)) : null;
        return found?[line.Length..].TrimStart('\t', ':');
    }

    [SupportedOSPlatform("windows")]
    private static string? ReadRegistry(string place)
    {
        var end = place.LastIndexOf('\\');
        return Registry.GetValue(
            $@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\{place[..end]}", place[(end + 1)..], null)?.ToString();
    }

    private static string? ReadKernel(string name)
    {
        var text = new byte[256];
        nint length = text.Length;
        return AskKernel(name, text, ref length, 0, 0) == 0 ? Encoding.UTF8.GetString(text).TrimEnd('\0') : null;
    }

    [DllImport("libc", EntryPoint = "sysctlbyname")]
    private static extern int AskKernel(string name, byte[] value, ref nint length, nint newValue, nint newLength);
}
