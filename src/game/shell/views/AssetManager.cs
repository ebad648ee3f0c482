using Engine;
using Norvo.Core.JLogger;

namespace Tqv.Core;

/// <summary>Finds templates by their path. A template is the function that builds a view.</summary>
public sealed class AssetManager(Loop loop)
{
    /// <summary>Null when there is no such template, or it builds something else.</summary>
    public Func<T>? LoadAsset<T>(string path) where T : Node => ViewTemplates.Find(path)?.Build as Func<T>;

    /// <summary>Comes in a later tick, never at once.</summary>
    public Task<Func<T>> LoadAssetAsync<T>(string path) where T : Node
    {
        var asset = new TaskCompletionSource<Func<T>>();
        loop.Post(() =>
        {
            if (LoadAsset<T>(path) is { } found)
            {
                asset.SetResult(found);
                return;
            }
            var message = $"Unable to find asset {path} of type {typeof(T).Name}";
            Log<AssetManager>.Error(message);
            asset.SetException(new InvalidOperationException(message));
        });
        return asset.Task;
    }
}
