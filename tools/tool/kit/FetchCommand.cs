/*
 * Sends the same request one or more times inside the core services and reports how each ended.
 * Run takes the options out of the words, builds a fresh request for each round and passes it to
 * Send, which counts the attempts, prints the outcome and returns whether it succeeded. The exit
 * code follows the last round alone.
 */
using Norvo.Core;
using Norvo.Core.Net;
using Norvo.Core.Net.EngineWebRequestImplementation;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Tools.Kit;

/// <summary>Sends a request as the game does.</summary>
public static class FetchCommand
{
    /// <summary>A longer answer is only counted.</summary>
    private const int MostShown = 1000;

    public static readonly ToolCommand Command = new(
        "fetch", "URL [--method M] [--header NAME:VALUE] [--body TEXT] [--timeout S] [--times N] [--traffic]",
        "what becomes of a request, and whether the game counts as online after it", Run);

    private static int Run(string[] words) => CoreServices.Run(async mvt =>
    {
        // Take gets the array by reference and removes what it finds, so that words[0] is the URL
        // further down. The flag --traffic is only looked up and stays, so it must stand after the
        // URL.
        var body = ToolOptions.Take(ref words, "--body");
        var verb = ToolOptions.Take(ref words, "--method") ?? (body is null ? "GET" : "POST");
        if (!Enum.TryParse<WebMethod>(verb, ignoreCase: true, out var method))
            throw new FormatException($"\"{verb}\" is no method.");
        var timeout = ToolOptions.Take(ref words, "--timeout");
        var times = StringUtil.ParseInt(ToolOptions.Take(ref words, "--times"), 1);
        var headers = new List<string>();
        // Each pass takes one --header, so the option may be repeated.
        while (ToolOptions.Take(ref words, "--header") is { } header)
            headers.Add(header);
        // The profiler is activated only if the flag is there, and its result is printed only if
        // the activation worked.
        var countsTraffic = words.Contains("--traffic") && NetworkProfiler.TryActivate();

        Timeline.Write($"{verb} {words[0]}");
        var isSuccessful = false;
        for (var left = times; left > 0; left--)
        {
            using var request = (EngineWebRequest)mvt.Get<WebClientBase>().CreateRequest(
                method, words[0], null)!;
            request.Text = body;
            // The value starts after the first colon, so "X-Time: 12:30" gives the name "X-Time"
            // and the value "12:30".
            foreach (var header in headers)
                request.Headers[header.Split(':')[0]] = header[(header.IndexOf(':') + 1)..].Trim();
            if (timeout is not null)
                request.TimeoutTimeSpan = TimeSpan.FromSeconds(ConvertInvariant.ToDouble(timeout));
            isSuccessful = await Send(request, mvt.Get<NetStatusBase>());
            // There is a pause between rounds but none after the last, when left is 1.
            if (left > 1)
                await TaskUtil.Delay(TimeSpan.FromSeconds(1));
        }
        if (countsTraffic)
            Console.WriteLine(NetworkProfiler.GetNetworkProfilingResult());
        return isSuccessful ? 0 : 1;
    });

    private static async Task<bool> Send(EngineWebRequest request, NetStatusBase status)
    {
        // Starts at 1 because the event adds only errors that lead to another attempt: two retried
        // errors and then an answer make 3. The handler must be attached before Send.
        var attempts = 1;
        request.OnInternalWebError += (_, args) => attempts += args.WillRetry ? 1 : 0;
        var result = await request.Send();
        var outcome = result.ErrorInfo is { } error
            ? $"{error.Error.ErrorType}, {(result.IsRetryable ? "retryable" : "not retryable")}: {error.Message}"
            : $"{result.Response!.HtmlStatus}";
        Timeline.Write(
            $"{attempts} attempt{(attempts == 1 ? "" : "s")}, {outcome}, {result.Response?.Bytes?.Length ?? 0} bytes, "
            + (status.IsOnline ? "online" : "offline"));
        // The limit counts bytes, not characters; an empty body prints nothing.
        if (result.Response?.Bytes is { Length: > 0 and <= MostShown })
            Console.WriteLine(result.Response.Text);
        return result.IsSuccessful;
    }
}
