/*
 * Carries the coroutine that timed out; the message keeps its text from construction.
 */
namespace Norvo.Core.CustomCoroutines;

public class CoroutineTimeoutException(CustomCoroutine timedOutCoroutine)
    : Exception($"Coroutine has timed out: {timedOutCoroutine}")
{
    public CustomCoroutine TimedOutCoroutine { get; } = timedOutCoroutine;
}
