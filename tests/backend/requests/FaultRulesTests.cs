/*
 * Parses comma-separated fault rules and checks which fault a path draws from them, how a counted
 * rule is used up and which texts are refused.
 */
using LocalBackend.Requests;

namespace LocalBackend.Tests.Requests;

public class FaultRulesTests
{
    private const string Complete = "/pelq/user_puzzles/complete";

    /// <summary>
    /// In the third row save is not in the path and user_puzzles matches before complete is tried,
    /// so the fault is Silent. The fourth finds nothing because an underscore, not a slash,
    /// precedes puzzles, and the fifth because a dot is a plain character here.
    /// </summary>
    public static TheoryData<string, string, Fault?> Rules => new()
    {
        { "*/complete=503", Complete, new(FaultKind.Status, 503) },
        { "pelq*complete=slow:0.5", Complete, new(FaultKind.Slow, 0.5) },
        { "save=cut,user_puzzles=silent,complete=drop", Complete, new(FaultKind.Silent) },
        { "/puzzles/*=cut", Complete, null },
        { ".=cut", Complete, null },
    };

    [Theory]
    [MemberData(nameof(Rules))]
    public void The_first_rule_with_a_piece_of_the_path_holds(string rules, string path, Fault? fault) =>
        Assert.Equal(fault, FaultRules.Parse(rules).Take(path));

    [Fact]
    public void A_rule_may_end_after_some_times()
    {
        // Take uses rules up: two calls exhaust the first rule, and the third falls through to the
        // 500.
        var rules = FaultRules.Parse("complete=dropx2,complete=500");

        Assert.Equal(
            [FaultKind.Drop, FaultKind.Drop, FaultKind.Status],
            Enumerable.Range(0, 3).Select(_ => rules.Take(Complete)!.Kind));
    }

    [Theory]
    [InlineData("complete")]
    [InlineData("=503")]
    [InlineData("complete=200")]
    [InlineData("complete=slow")]
    [InlineData("complete=slow:1,5")]
    [InlineData("complete=dropx")]
    [InlineData("complete=drop,")]
    [InlineData("complete=drop:pbr.auth.expired")]
    public void An_unreadable_rule_is_named(string rules) =>
        Assert.StartsWith("The rule \"", Assert.Throws<FormatException>(() => FaultRules.Parse(rules)).Message);
}
