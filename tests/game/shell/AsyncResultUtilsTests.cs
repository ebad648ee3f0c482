/*
 * Checks that Unresult turns the task of a result into a plain one: success gives the value, or
 * true where there is none, and an error is thrown as ResultException.
 */
using Norvo.Core.Net;
using Norvo.Core.Util;
using Tqv.Utility;

namespace Tqv.Tests.Shell;

public class AsyncResultUtilsTests
{
    [Fact]
    public async Task A_failed_result_fails_the_task()
    {
        Assert.Equal(5, await Task.FromResult(Result<int, WebError>.Success(5)).Unresult());
        Assert.True(await Task.FromResult(Result.Success()).Unresult());

        var failure = await Assert.ThrowsAsync<ResultException>(
            () => Task.FromResult(Result<WebError>.Error(WebError.Timeout, "Too late")).Unresult());

        Assert.Equal(("Too late", WebError.Timeout), (failure.Message, failure.Error));
    }
}
