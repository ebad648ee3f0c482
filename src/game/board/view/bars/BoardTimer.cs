using Engine;

namespace Tqv.UI.Views;

/// <summary>Counts the seconds of play. What a tick has beyond a whole second counts towards the next one.</summary>
/// <param name="isHeld">While it is true no time passes; nor does any while the window is minimised.</param>
/// <param name="paused">Hears that the window was minimised, or came back.</param>
internal sealed class BoardTimer(Func<bool> isHeld, Action secondPassed, Action<bool> paused) : Component, ITicking
{
    private Lifecycle? lifecycle;
    private double untilNext;
    private bool isPaused;

    public bool IsRunning { get; set; }

    public void Tick(double seconds)
    {
        if (!IsRunning || isPaused || isHeld())
            return;
        for (untilNext -= seconds; untilNext <= 0; untilNext++)
            secondPassed();
        Node.Stage?.Loop.DueIn(untilNext);
    }

    public void SetPaused(bool pause)
    {
        isPaused = pause;
        paused(pause);
    }

    protected override void OnEnabled()
    {
        if (lifecycle is not null || Application.MainOrNull is not { } application || application.Stage != Node.Stage)
            return;
        lifecycle = application.Lifecycle;
        isPaused = lifecycle.IsPaused;
        lifecycle.Paused += Pause;
        lifecycle.Resumed += Resume;
    }

    protected override void OnDestroyed()
    {
        lifecycle?.Paused -= Pause;
        lifecycle?.Resumed -= Resume;
    }

    private void Pause() => SetPaused(true);

    private void Resume() => SetPaused(false);
}
