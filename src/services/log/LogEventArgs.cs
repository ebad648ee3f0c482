namespace Norvo.Mvt.Services.Log;

/// <param name="logTask">What the caller waits for.</param>
public sealed class LogEventArgs<T>(Task<T> logTask, string methodName) : EventArgs
{
    public Task<T> LogTask { get; } = logTask;

    public string MethodName { get; } = methodName;
}
