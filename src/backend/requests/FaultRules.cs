using System.Globalization;
using System.Text.RegularExpressions;
using System.Threading;

namespace LocalBackend.Requests;

/// <summary>Has the back end misbehave on purpose, to see how the game bears it.</summary>
public sealed partial class FaultRules
{
    public static readonly FaultRules None = new();

    private const string Times = @"(x(?<times>\d{1,6}))?";

    private volatile Rule[] rules;

    /// <summary>None so far.</summary>
    public FaultRules() : this([]) { }

    private FaultRules(Rule[] rules) => this.rules = rules;

    /// <summary>Reads rules such as <c>*/complete=503x1,/puzzles/*=slow:3</c>.</summary>
    /// <exception cref="FormatException">Its message is a sentence that names the rule.</exception>
    public static FaultRules Parse(string text) => new([.. text.Split(',').Select(ParseRule)]);

    /// <summary>Takes over other rules while the back end runs.</summary>
    public void Become(FaultRules others) => rules = others.rules;

    /// <summary>The first fault that is due for this path; asking uses it up.</summary>
    internal Fault? Take(string path) => Array.Find(rules, rule => rule.Applies(path))?.Fault;

    private static Rule ParseRule(string text)
    {
        var parts = RuleForm().Match(text);
        if (!parts.Success)
            throw new FormatException(
                $"The rule \"{text}\" can't be read; it has the form PATH=WHAT, WHAT being a status from 400 to 599, "
                + "slow:SECONDS, silent, cut or drop, and xN at the end for only the first N times. A status may have "
                + "its category after all that, as in 403x1:pbr.auth.expired.");

        var amount = parts.Groups["amount"] is { Success: true } found
            ? double.Parse(found.Value, CultureInfo.InvariantCulture)
            : 0;
        var kind = Enum.TryParse<FaultKind>(parts.Groups["kind"].Value, true, out var named) ? named : FaultKind.Status;
        var times = parts.Groups["times"] is { Success: true } count
            ? int.Parse(count.Value, CultureInfo.InvariantCulture)
            : int.MaxValue;
        var category = parts.Groups["category"] is { Success: true, Value: var reason } ? reason : null;
        return new Rule(
            Regex.Escape(parts.Groups["path"].Value).Replace(@"\*", ".*"), new Fault(kind, amount, category), times);
    }

    [GeneratedRegex(
        $@"^(?<path>[^=]+)=((?<amount>[45]\d\d){Times}(:(?<category>[\w.]+))?"
        + $@"|((?<kind>slow):(?<amount>\d{{1,4}}(\.\d{{1,3}})?)|(?<kind>silent|cut|drop)){Times})$",
        RegexOptions.ExplicitCapture)]
    private static partial Regex RuleForm();

    private sealed class Rule(string path, Fault fault, int times)
    {
        public Fault Fault => fault;

        public bool Applies(string requested) =>
            Regex.IsMatch(requested, path) && (times == int.MaxValue || Interlocked.Decrement(ref times) >= 0);
    }
}
