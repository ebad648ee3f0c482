/*
 * Takes each request from the server through to its log line. A planned fault may delay it,
 * replace its answer or spoil the sending, while the work itself and the turning of exceptions
 * into answers lie in FindAnswer. Rehearse calls FindAnswer directly, so it neither uses up a
 * fault nor writes to the request log.
 */
using System.Diagnostics;
using System.Globalization;
using System.Threading;
using LocalBackend.Data;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace LocalBackend.Requests;

/// <summary>The way of every request: a fault if one is due, a look at the sender, the route's work as one transaction,
/// the answer, and a line in the log.</summary>
internal sealed class Pipeline(
    Routes routes, Database database, BackendSettings settings, RequestLog requestLog)
    : IHttpApplication<HttpContext>
{
    /// <summary>
    /// Logged in place of a status when the answer was cut, dropped or never fully written.
    /// </summary>
    private const string NoWholeAnswer = "-";

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public void DisposeContext(HttpContext context, Exception? exception) { }

    public async Task ProcessRequestAsync(HttpContext context)
    {
        // Taken before any planned delay, so the logged time includes it.
        var started = Stopwatch.GetTimestamp();
        var request = new Request(context.Request, routes, database, settings.Clock.GetUtcNow());
        var outcome = NoWholeAnswer;
        try
        {
            // Asking uses up one turn of a rule with a limited count, so this must happen once per
            // request.
            var fault = settings.Faults.Take(context.Request.Path);
            // A silent fault waits until the client gives up; the cancellation then leaves this
            // method through the finally block, without an answer.
            if (fault?.Kind is FaultKind.Slow or FaultKind.Silent)
                await Task.Delay(
                    fault.Kind == FaultKind.Slow ? TimeSpan.FromSeconds(fault.Amount) : Timeout.InfiniteTimeSpan,
                    context.RequestAborted);

            // The work is done before a drop or cut takes effect, so the client loses the answer
            // to a request that was really carried out.
            var answer = await FindAnswer(request, fault);
            if (fault?.Kind == FaultKind.Drop)
            {
                context.Abort();
                return;
            }

            // The server closes a connection on which less comes than was promised.
            var sent = fault?.Kind == FaultKind.Cut ? answer.Body[..(answer.Body.Length / 2)] : answer.Body;
            context.Response.StatusCode = answer.Status;
            context.Response.ContentType = "application/json";
            // Promises the full length even for a cut answer: of 101 bytes, 50 are sent.
            context.Response.ContentLength = answer.Body.Length;
            foreach (var (name, value) in answer.Headers)
                context.Response.Headers[name] = value;
            await context.Response.Body.WriteAsync(sent);
            // Compares references, not contents: without a cut, both are the same array.
            if (sent == answer.Body)
                outcome = answer.Status.ToString(CultureInfo.InvariantCulture);
        }
        finally
        {
            // Stands in the finally block so that dropped and cancelled requests are logged too.
            requestLog.Write(context.Request, outcome, Stopwatch.GetElapsedTime(started), request.Caller?.Id);
        }
    }

    /// <summary>Answers a request that never came. The first real one, for which the player waits, then finds the file
    /// open and the code loaded.</summary>
    public async Task Rehearse()
    {
        var http = new DefaultHttpContext().Request;
        http.Method = "PUT";
        http.Path = $"/wux/v2/app/{routes.AppId}/user_account/exists";
        http.Host = new("localhost");
        http.Headers["app-id"] = $"{routes.AppId}";
        http.Body = new MemoryStream("""{"login":{}}"""u8.ToArray());
        await FindAnswer(new(http, routes, database, settings.Clock.GetUtcNow()), null);
    }

    private async Task<Answer> FindAnswer(Request request, Fault? fault)
    {
        try
        {
            // Thrown inside the try, so that it takes the same way as a real refusal, but before
            // the sender is checked or any work is done.
            if (fault?.Kind == FaultKind.Status)
                throw new Refusal((int)fault.Amount, fault.Category ?? "fault", "This fault was asked for.");
            // The sender is checked before the body is read, and the work comes last because it
            // needs both.
            request.CheckSender();
            await request.ReadBody();
            return request.Work();
        }
        catch (Exception trouble) when (trouble is not OperationCanceledException)
        {
            // The route's service words the refusal in its own form. Cancellation is not caught
            // above, as nobody is left to answer.
            return request.Route.Service.Say(trouble switch
            {
                Refusal refusal => refusal,
                BadHttpRequestException broken => new(broken.StatusCode, Refusal.BadBody, broken.Message),
                _ => Unavailable(trouble),
            });
        }
    }

    private Refusal Unavailable(Exception trouble)
    {
        // The details go only to the log; the client gets a general sentence.
        settings.Log($"The back end could not answer a request: {trouble}");
        return new(503, Refusal.Unavailable, "The server can't answer this now.");
    }
}
