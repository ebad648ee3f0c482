using System.Diagnostics;

namespace Norvo.Core.Util;

public sealed class ResultEventArgs(Result result) : EventArgs
{
    public Result Result { get; } = result;
}

public sealed class UncheckedErrorEventArgs(Result result, StackTrace trace) : EventArgs
{
    public StackTrace StackTrace { get; } = trace;

    public Result Result { get; } = result;

    public override string ToString() => $"[Result: {Result}, Stack trace on creation: \n{StackTrace}]";
}
