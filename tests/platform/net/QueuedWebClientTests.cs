/*
 * Checks that QueuedWebClient hands requests to the client it wraps a few at a time, gives them up
 * when no network comes, and ends them on disposal. The wrapped client is a ManualClient whose
 * requests finish only when a test completes them, so the number sent shows what the queue has let
 * through. Send stores the task of each request in a shared list, so an index into that list
 * follows the order of the calls.
 */
using Norvo.Core.Net;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Net;

public class QueuedWebClientTests : NetworkTest
{
    private readonly ManualClient wrapped = new();
    private readonly List<Task<WebResult>> sending = [];

    [Fact]
    public void RequestsGoOutInOrderAFewAtATime()
    {
        Status.IsOnline = true;
        using var client = Queue();
        var turn = new List<bool>();
        Send(client, 10);
        client.QueueDelayedRequest(turn.Add);
        Send(client, 2);
        Assert.Equal((10, 0), (wrapped.Sent, turn.Count));

        // Finishing one of the ten frees one place. The delayed request is next in line and takes
        // its turn without keeping the place, so the first of the last two requests goes out as
        // well: 10 + 1 = 11.
        wrapped.Requests[3].SetSuccess(new BasicWebResponse(200, "a", null, null));

        Assert.Equal(11, wrapped.Sent);
        Assert.Equal([false], turn);
        Assert.Equal("a", sending[3].Result.Response!.Text);
    }

    [Fact]
    public void WithoutANetworkTheyWaitAndAreGivenUpTogether()
    {
        using var client = Queue(TimeSpan.FromMilliseconds(20));
        // One more than the queue holds, so the last is refused while the others go on waiting.
        Send(client, QueuedWebClient.MaxRequestQueueSize + 1);
        Assert.Equal("QueuedRequest is overflown", sending[^1].Result.ErrorInfo!.Message);
        // Whoever tries again at once must not keep the others from their answer.
        sending[0].ContinueWith(_ => Send(client, 1), TaskContinuationOptions.ExecuteSynchronously);
        // At once, or a slow machine gives up the new one too.
        sending[^2].ContinueWith(_ => Status.IsOnline = true, TaskContinuationOptions.ExecuteSynchronously);

        Loop.RunUntil(sending[^2]);

        // The retry has added a task to the list meanwhile, so the request that was sending[^2]
        // above is sending[^3] here.
        Assert.Equal(
            "Purging all web requests: No Internet connection after 00:00:00.0200000",
            sending[^3].Result.ErrorInfo!.Message);
        // Only the retry gets through: it was queued during the purge, and the network is back.
        TickUntil(() => wrapped.Sent == 1);
    }

    [Fact]
    public void WhatIsDisposedWhileItWaitsEndsAndTakesNoTurn()
    {
        var client = Queue();
        var request = client.CreateRequest(WebMethod.Get, "a", null)!;
        var canceled = request.Send();
        request.Dispose();
        Assert.Equal(WebError.Canceled, canceled.Result.ErrorInfo!.Error.ErrorType);

        Send(client, 1);
        client.Dispose();

        Assert.Equal(
            "Purging all web requests: The QueuedWebClient is being disposed.", sending[0].Result.ErrorInfo!.Message);
        Assert.Null(client.CreateRequest(WebMethod.Get, "a", null));
        Assert.Equal(0, wrapped.Sent);
    }

    private QueuedWebClient Queue(TimeSpan? wait = null) => new(
        wrapped, Status,
        new NetSettings.Builder { WebQueueWaitForInternetTimeoutTimeSpan = wait ?? TimeSpan.FromHours(1) }.Build(),
        new ImmediateThreadDispatcher());

    private void Send(QueuedWebClient client, int count)
    {
        for (; count > 0; count--)
            sending.Add(client.CreateRequest(WebMethod.Get, "a", null)!.Send());
    }

    /// <summary>Its requests end when the test says so.</summary>
    private sealed class ManualClient : WebClientBase
    {
        public List<WebRequestManual> Requests { get; } = [];

        /// <summary>
        /// A request that was created need not have been sent, so the length of the list would not
        /// do.
        /// </summary>
        public int Sent => Requests.Count(each => each.HasSent());

        public override WebRequestBase CreateRequest(WebMethod method, string url, byte[]? payload)
        {
            Requests.Add(Adopt(new WebRequestManual(method, url, payload)));
            return Requests[^1];
        }

        protected override void Dispose(bool disposing)
        {
        }
    }
}
