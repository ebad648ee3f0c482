using System.Diagnostics;
using System.Globalization;
using System.Threading;
using LocalBackend.Data;
using Microsoft.AspNetCore.Http;

namespace LocalBackend.Requests;

/// <summary>The way of every request: a fault if one is due, the route's work as one transaction, the answer, and a
/// line in the log.</summary>
internal sealed class Pipeline(
    Database database, TimeProvider clock, FaultRules faults, RequestLog requestLog, Action<string> log)
{
    private const string NoWholeAnswer = "-";

    public async Task Serve(HttpContext context, Func<Request, Answer> findAnswer)
    {
        var started = Stopwatch.GetTimestamp();
        var request = new Request(context.Request, database, clock.GetUtcNow());
        var outcome = NoWholeAnswer;
        try
        {
            var fault = faults.Take(context.Request.Path);
            if (fault?.Kind is FaultKind.Slow or FaultKind.Silent)
                await Task.Delay(
                    fault.Kind == FaultKind.Slow ? TimeSpan.FromSeconds(fault.Amount) : Timeout.InfiniteTimeSpan,
                    context.RequestAborted);

            var answer = fault?.Kind == FaultKind.Status
                ? Answer.Error((int)fault.Amount, "fault", "This fault was asked for.")
                : await Work(request, findAnswer);
            if (fault?.Kind == FaultKind.Drop)
            {
                context.Abort();
                return;
            }

            // The server closes a connection on which less comes than was promised.
            var sent = fault?.Kind == FaultKind.Cut ? answer.Body[..(answer.Body.Length / 2)] : answer.Body;
            context.Response.StatusCode = answer.Status;
            context.Response.ContentType = "application/json";
            context.Response.ContentLength = answer.Body.Length;
            await context.Response.Body.WriteAsync(sent);
            if (sent == answer.Body)
                outcome = answer.Status.ToString(CultureInfo.InvariantCulture);
        }
        finally
        {
            requestLog.Write(context.Request, outcome, Stopwatch.GetElapsedTime(started), request.Caller?.Id);
        }
    }

    private async Task<Answer> Work(Request request, Func<Request, Answer> findAnswer)
    {
        try
        {
            await request.ReadBody();
            using (request)
            {
                var answer = findAnswer(request);
                request.Commit();
                return answer;
            }
        }
        catch (Refusal refusal)
        {
            return refusal.Answer;
        }
        catch (BadHttpRequestException broken)
        {
            return Answer.Error(broken.StatusCode, "bad_request", broken.Message);
        }
        catch (Exception trouble) when (trouble is not OperationCanceledException)
        {
            log($"The back end could not answer a request: {trouble}");
            return Answer.Error(500, "internal", "The server can't answer this now.");
        }
    }
}
