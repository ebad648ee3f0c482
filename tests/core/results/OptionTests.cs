using Norvo.Core.Util;

namespace Norvo.Core.Tests.Results;

public class OptionTests
{
    [Fact]
    public void AnOptionIsAsGoodAsItsValue()
    {
        var set = Option<string>.Create("a");
        var none = Option<string>.Create(null);
        var holdsNull = Option<string>.Some(null!);

        Assert.True(holdsNull.IsSet);
        Assert.True(holdsNull == none);
        Assert.False(null == none);
        Assert.True(set == Option<string>.Some("a"));
        Assert.Equal(["Some(a)", "None", "Some()"], new[] { set, none, holdsNull }.Select(each => each.ToString()));
        Assert.Equal(["a"], new[] { none, set }.Flatten());
    }

    [Fact]
    public void AnEmptyOptionAsksNobody()
    {
        var none = Option<string>.None();

        Assert.True(none.Map<string>(_ => throw new InvalidOperationException()).IsEmpty);
        Assert.False(none.Exists(_ => throw new InvalidOperationException()));
        Assert.Equal("b", none.ValueOrElse("b"));
        Assert.True(Option<string>.Some("a").FlatLookup(new Dictionary<string, string>()).IsEmpty);
    }

    [Fact]
    public void TheSidesOfAnEitherNeverMix()
    {
        var left = Either<int, string>.Left(0);

        Assert.Equal(left, (Either<int, string>)0);
        Assert.NotEqual(left, Either<int, string>.Right(null!));
        Assert.Equal("Either(Left(0))", left.ToString());
        Assert.Equal("0", left.Match(number => $"{number}", text => text));
    }
}
