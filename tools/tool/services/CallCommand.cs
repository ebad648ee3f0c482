/*
 * Sends the same request one or more times through the game's service client and prints one line
 * per answer. Unless --public is given, it signs in first and stops with 1 if that fails. The
 * local function Ask sends one request, prints it through Describe and tells whether it succeeded.
 * If the callbacks noticed meanwhile that the session ended, the login is refreshed and the
 * request sent once more.
 */
using Norvo.Authentication;
using Norvo.Core;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Tqv.Game.Managers;

namespace Tools.Services;

/// <summary>Sends requests as the services of the game do.</summary>
public static class CallCommand
{
    public static readonly ToolCommand Command = new(
        "call", "METHOD PATH [JSON] [--public] [--times N]",
        "sends a request, or several at once, and prints the answers without secrets", Run);

    private static int Run(string[] words)
    {
        // Kept in a variable because HasSessionEnded is read after the requests, on the same
        // object that the host was given.
        var callbacks = new ConsoleCallbacks();
        return GameHost.Run(words, callbacks, async (services, left) =>
        {
            var times = StringUtil.ParseInt(ToolOptions.Take(ref left, "--times"), 1);
            var isPublic = ToolOptions.TakeFlag(ref left, "--public");
            if (left is not [var verb, var path, .. var rest])
                throw new FormatException($"./tool services call {Command.Arguments}");
            var method = ToolOptions.ParseName<WebMethod>(verb);

            if (!isPublic && AccountLine.Write(await GameServices.SignIn(services)) != 0)
                return 1;
            // WhenAll starts every request before waiting for any, so with --times 3 three are
            // under way together and their lines may come in any order.
            var answers = await Task.WhenAll(Enumerable.Range(0, times).Select(_ => Ask()));
            if (!callbacks.HasSessionEnded)
                return answers.All(isGood => isGood) ? 0 : 1;
            // From here only the renewal and one repeated request decide the result; the earlier
            // answers no longer count.
            var renewed = await services.Get<AuthenticationFlowBase>().RefreshLogin();
            return AccountLine.Write(renewed) == 0 && await Ask() ? 0 : 1;

            async Task<bool> Ask()
            {
                var client = services.Get<ServiceClientBase>();
                var body = rest.FirstOrDefault();
                var result = isPublic
                    ? await client.SimpleRequestString(path, method, body, headers: null)
                    : await client.RequestString(path, method, body);
                Console.WriteLine(Describe(result));
                return result.IsSuccessful;
            }
        });
    }

    public static string Describe<T>(ServiceClientResult<T> result)
    {
        // A missing response and a status of 0 both count as no answer; the inner error's message
        // is preferred, as it lies closer to the cause.
        if (result.Response is not { Status: > 0 } response)
            return $"No answer: {result.ErrorInfo?.InnerError?.Message ?? result.ErrorInfo?.Message}";
        var refusal = response.GetHeader(PbrErrorUtils.CategoryHeader);
        return string.Join(' ', response.Status, refusal ?? "-", ServiceUtils.SanitizedText(response.Text));
    }
}
