using System.Text.Json;
using System.Threading;
using Engine;
using Norvo.Core.JLogger;
using Tqv.RNX.Dto;

namespace Tqv.Game.Managers;

/// <summary>Where the catalogue lies between runs, for any thread. What is lost or damaged comes from the server
/// again, so the copy beside it is never read: it would pass for today's.</summary>
internal sealed class CatalogueFile(DataFolder? folder)
{
    private readonly Lock turn = new();

    private string Path => System.IO.Path.Combine(folder!.Path, "pkgconf.txt");

    private string CopyPath => Path + ".bk";

    /// <summary>Null unless it holds packages.</summary>
    public PackageDto[]? Read()
    {
        PackageDto[]? packages = null;
        Try(() =>
        {
            if (File.Exists(Path))
                packages = [.. GameServerJson.Read<List<PackageDto>>(File.ReadAllText(Path)).OfType<PackageDto>()];
        });
        return packages is [] ? null : packages;
    }

    public bool Write(PackageDto[] packages) => folder is { IsWritable: true } && Try(() =>
    {
        var newPath = Path + ".new";
        File.WriteAllText(newPath, GameServerJson.Write<List<PackageDto>>([.. packages]));
        if (File.Exists(Path))
            File.Replace(newPath, Path, CopyPath);
        else
            File.Move(newPath, Path);
    });

    public void Delete() => Try(() =>
    {
        File.Delete(Path);
        File.Delete(CopyPath);
    });

    private bool Try(Action work)
    {
        if (folder is null)
            return false;
        try
        {
            lock (turn)
                work();
            return true;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException or JsonException)
        {
            Log<CatalogueFile>.Warn("The file {0} can't be used: {1}", Path, trouble.Message);
            return false;
        }
    }
}
