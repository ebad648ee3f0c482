using Engine;

namespace Tqv.Core;

/// <summary>Runs the step functions of managers. They end with the game, as those of a view end with it.</summary>
public sealed class CoroutineManager
{
    private readonly Node node = new() { Name = nameof(CoroutineManager) };

    public CoroutineManager(Stage stage) => stage.Default.Add(node);

    public Routine StartCoroutine(IEnumerator<Wait?> routine) => node.Stage!.Loop.Routines.Start(routine, node);

    public void StopCoroutine(Routine? handle) => handle?.Stop();
}
