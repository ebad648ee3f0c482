using System.Numerics;
using Engine;
using Norvo.UI;
using SkiaSharp;

namespace Tqv.UI.Views;

// What a square does by itself. All of it lies in a layer over the ground, so the selection may move on meanwhile.
public sealed partial class GridCellView
{
    public static readonly SKColor FrenzyBgColor = Colors.Amber;

    /// <summary>Seconds for which the wave of a solved grid stays on one square.</summary>
    public const double WaveSeconds = 0.35;

    /// <summary>How much of a revealed square is folded away, from each side.</summary>
    private const float FoldShare = 0.3f;

    /// <summary>Null while nothing animates it.</summary>
    private Layer? layer;

    private Tween? glow;
    private Tween? fold;
    private Tween? frenzy;

    /// <summary>Fades the ground to the colour of the selected word, or back.</summary>
    public void AnimateBg(double duration, bool toSelectedBG, double wait)
    {
        if (toSelectedBG)
            glow?.Cancel();
        glow = Run(duration, (now, share) => now with
        {
            Glow = toSelectedBG ? Math.Max(now.Glow, share) : Math.Min(now.Glow, 1 - share),
        }, wait);
    }

    /// <summary>A patch of colour grows from its middle, and stays until <see cref="HidePatch"/>.</summary>
    public void AnimateWordFoundBg(double duration) => Run(duration, (now, share) => now with
    {
        PatchColor = Colors.Sun, Patch = new((1 - share) / 4, (1 - share) / 4, (3 + share) / 4, (3 + share) / 4),
    });

    /// <summary>A colour of the selection sweeps over it, and stays until <see cref="HidePatch"/>.</summary>
    public void AnimateNextSelection(bool selectedColor, bool rowEntry, double duration) =>
        Run(duration, (now, share) => now with
        {
            PatchColor = selectedColor ? Colors.Selection.Focus : Colors.Selection.Word,
            Patch = new(0, 0, rowEntry ? share : 1, rowEntry ? 1 : share),
        });

    public void HidePatch() => Change(now => now with { Patch = default, PatchColor = default });

    /// <summary>It turns white and folds up across its word.</summary>
    public void AnimateReveal(bool rowEntry) =>
        fold = Run(0.2, (now, share) => now with { Fold = FoldOf(rowEntry, share), White = share });

    /// <summary>It unfolds, and its letter fades in.</summary>
    public void AnimateRevealAfter(bool rowEntry, string input)
    {
        fold?.Cancel();
        Run(0.2, (now, share) => now with { Fold = FoldOf(rowEntry, 1 - share), White = 1 - share });
        if (input == letter && !isWrong)
            return;
        SetText(input);
        Change(static now => now with { Letter = 0 });
        Run(1, static (now, share) => now with { Letter = share });
    }

    public void SetFrenzyBg(bool set)
    {
        frenzy?.Cancel();
        var from = layer?.Frenzy ?? 0;
        frenzy = Run(0.3, (now, share) => now with { Frenzy = float.Lerp(from, set ? 1 : 0, share) });
    }

    /// <summary>Swells over its neighbours and settles.</summary>
    public void Pulse()
    {
        const float swollen = 1.45f;
        Order = 1;
        var tweens = Stage!.Loop.Tweens;
        tweens.Run(this, 1, swollen, 0.1, size => Scale = new(size), Curves.EaseOutQuad);
        tweens.Run(this, swollen, 1, 0.4, size => Scale = new(size), Curves.EaseOutQuad, 0.1, _ => Order = 0);
    }

    /// <summary>Turns to the day's mid and on to its ground, which it keeps.</summary>
    public Tween Wave(Palette palette, double delay) => Stage!.Loop.Tweens.Run(this, 0, 2, WaveSeconds,
        share => Ground = share < 1
            ? Mix(Colors.Card, palette.Mid, share)
            : Mix(palette.Mid, palette.Ground, share - 1),
        delay: delay);

    public Tween FadeSelection(double duration)
    {
        var from = Ground;
        return Stage!.Loop.Tweens.Run(this, 0, 1, duration, share => Ground = Mix(from, Colors.Card, share));
    }

    private static Vector2 FoldOf(bool rowEntry, float share) =>
        (rowEntry ? Vector2.UnitY : Vector2.UnitX) * FoldShare * share;

    private Tween Run(double seconds, Func<Layer, float, Layer> change, double delay = 0) => Stage!.Loop.Tweens.Run(
        this, 0, 1, seconds, share => Change(now => change(now, share)), Curves.EaseOutQuad, delay);

    private void Change(Func<Layer, Layer> change)
    {
        var changed = change(layer ?? Layer.None);
        SetLook(ref layer, changed == Layer.None ? null : changed);
    }

    private void DrawLayer(SKCanvas canvas, SKRect box, Layer shown)
    {
        var glowing = Ground == Colors.Selection.Focus ? Ground : Mix(Ground, Colors.Selection.Word, shown.Glow);
        Fill(canvas, SKRect.Inflate(box, -box.Width * shown.Fold.X, -box.Height * shown.Fold.Y),
            Mix(Mix(glowing, Colors.Card, shown.White), FrenzyBgColor, shown.Frenzy));
        if (!shown.Patch.IsEmpty)
            Fill(canvas, SKMatrix.CreateScale(box.Width, box.Height).MapRect(shown.Patch), shown.PatchColor);
    }

    /// <summary>All numbers are shares.</summary>
    private sealed record Layer(
        float Glow = 0, float White = 0, float Frenzy = 0, float Letter = 1, Vector2 Fold = default,
        SKRect Patch = default, SKColor PatchColor = default)
    {
        public static readonly Layer None = new();
    }
}
