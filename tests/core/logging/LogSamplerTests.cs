using Norvo.Core.JLogger;

namespace Norvo.Core.Tests.Logging;

public class LogSamplerTests
{
    [Fact]
    public void AUserIsInOrOutForTheWholeRun()
    {
        var sampler = new LogSampler(0.5, sampleByUser: true);
        var users = Enumerable.Range(0, 100).Select(each => $"user {each}").ToArray();

        Assert.False(sampler.IsSampled(null));
        var first = Array.ConvertAll(users, sampler.IsSampled);
        Assert.Equal(first[^1], sampler.IsSampled(null));
        Assert.Equal(first, Array.ConvertAll(users, sampler.IsSampled));
        Assert.Equal([false, true], first.Distinct().Order());
    }
}
