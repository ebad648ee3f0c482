/*
 * Maps paths to recipes for views. The static constructor fills the table before anybody can use
 * the class; Find looks up one template by its path, and All hands them to GameGallery, which
 * makes entries of those with a sample. Add wraps the typed sample in a cast, so that templates of
 * different views fit into one table.
 */
using Engine;
using Norvo.UI.Gallery;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager.ShowPuzzleGridType;

namespace Tqv.Core;

/// <summary>How each view is built, under its path in the <see cref="AssetManifest"/>. A new view gets a line here.
/// </summary>
public static class ViewTemplates
{
    /// <summary>
    /// Keyed by the whole path. Add writes through the indexer, so a second template under the same
    /// path replaces the first without an error.
    /// </summary>
    private static readonly Dictionary<string, ViewTemplate> Templates = [];

    /// <summary>
    /// An exception in here would make every later use of the class fail with a
    /// TypeInitializationException.
    /// </summary>
    static ViewTemplates()
    {
        Add(AssetManifest.ToastMessagePrefabPath, () => new ToastManager(), SharedViewSamples.Toast);
        Add(AssetManifest.ScreenBlockPrefabPath, () => new ScreenBlock(), SharedViewSamples.Block);
        Add(AssetManifest.CoinAnimPrefabPath, () => new CoinAnim(), SharedViewSamples.Coins);
        Add(AssetManifest.ErrorPopUpPrefabPath, () => new ErrorPopUp(), SharedViewSamples.Error);
        Add(AssetManifest.LoginScreenPrefabPath, () => new LoginView(), LoginView.Sample);
        Add(AssetManifest.LoadingScreenDialogPrefabPath, () => new LoadingView(), LoadingView.Sample);
        Add(AssetManifest.GameBoardScreenPrefabPath, () => new GameBoardView(), SampleBoard.Sample);
        // The same view under a second path: each path has its own template and, with a sample,
        // its own entry in the gallery.
        Add(AssetManifest.GameBoardScreenTabsPrefabPath, () => new GameBoardView(), SampleBoard.Sample);
        // Of runs right here to make the sample, while the factory beside it waits until Build is
        // called.
        Add(AssetManifest.PuzzlePrePlayOverlayPrefabPath, () => new PuzzlePrePlayView(), PrePlaySamples.Of(regular));
        // The bare new() takes its type from T, which is therefore named.
        Add<MiniPuzzlePrePlayView>(
            AssetManifest.MiniPuzzlePrePlayOverlayPrefabPath, () => new(), PrePlaySamples.Of(mini));
        Add<MidiPuzzlePrePlayView>(
            AssetManifest.MidiPuzzlePrePlayOverlayPrefabPath, () => new(), PrePlaySamples.Of(midi));
        Add(AssetManifest.PuzzlePostPlayOverlayPrefabPath, () => new PuzzlePostPlayView(), PuzzlePostPlayView.Sample);
        Add(AssetManifest.StreakRewardInfoPrefabPath, () => new StreakRewardInfoView(), StreakRewardInfoView.Sample);
        Add(AssetManifest.StreakInfoFTUEPrefabPath, () => new StreakInfoFTUEView(), StreakInfoFTUEView.Sample);
        Add(AssetManifest.AllRewardOverlayPrefabPath, () => new RewardOverlayView(), RewardOverlayView.Sample);
        Add(AssetManifest.NoInternetOverlayPath, () => new NoInternetConnectionView(), NoInternetConnectionView.Sample);
        Add(AssetManifest.GameHintUsageOverlay, () => new GameHintUsageOverlayView(), GameHintUsageOverlayView.Sample);
        Add(AssetManifest.FrenzyModeOverlayPrefabPath, () => new FrenzyModeOverlayView(), FrenzyModeOverlayView.Sample);
        Add(AssetManifest.WatchNEarnPopupPrefabPath, () => new WatchNEarnOverlayView(), WatchNEarnOverlayView.Sample);
        Add(AssetManifest.HomeScreenPrefabPath, () => new HomeView(), HomeSamples.Fill);
        Add(AssetManifest.AppExitOverlay, () => new AppExitPromptView(), AppExitPromptView.Sample);
        Add(AssetManifest.ExitPuzzleOverlayPath, () => new ExitPuzzleOverlayView(), ExitPuzzleOverlayView.Sample);
    }

    /// <summary>
    /// It follows the table, but GameGallery reads it once, when its Entries are made: a template
    /// added after that gets no entry.
    /// </summary>
    public static IEnumerable<ViewTemplate> All => Templates.Values;

    /// <param name="sample">Fills a view with example data, and tells the exhibit what else can be done to it. With it
    /// the view stands in the gallery by the last word of its path.</param>
    public static void Add<T>(string path, Func<T> build, Action<T, Exhibit>? sample = null) where T : Node =>
        Templates[path] = new(path, build, sample is null ? null : (view, exhibit) => sample((T)view, exhibit));

    /// <summary>
    /// Null for an unknown path. The match is exact, case included.
    /// </summary>
    public static ViewTemplate? Find(string path) => Templates.GetValueOrDefault(path);
}

/// <summary>
/// Sample must be given a view from the Build of the same template, because Add casts it to that
/// type. For the name, "Views/Toast" has its slash at 5, so the text from 6 on is "Toast"; without
/// a slash LastIndexOf gives -1, and the whole path remains.
/// </summary>
public sealed record ViewTemplate(string Path, Func<Node> Build, Action<Node, Exhibit>? Sample)
{
    /// <summary>The last word of its path.</summary>
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];
}
