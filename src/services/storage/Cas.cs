using Norvo.Core.ErrorHandling;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Storage;

/// <summary>The version of a blob. Whoever names it with a change is refused if the blob has another by now.</summary>
public readonly record struct Cas
{
    private readonly long value;

    public Cas(long cas) => value = cas;

    /// <summary>What is no number is 0, and stands in the log.</summary>
    public Cas(string? cas)
    {
        if (!string.IsNullOrEmpty(cas))
            Preconditions.True(StringUtil.TryParseInvariant(cas, out value), "unable to parse '{0}' as long", cas);
    }

    public long ToLong() => value;

    public override string ToString() => ConvertInvariant.ToString(value);
}
