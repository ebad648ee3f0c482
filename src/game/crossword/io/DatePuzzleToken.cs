using Tqv.Utility;

namespace Tqv.Game.Core.IO;

/// <param name="Date">The stored date, which for minis and midis is not the real one.</param>
public sealed record DatePuzzleToken(ISourceAgent Issuer, DateTime Date) : IPuzzleToken
{
    public string Description => TimeUtils.DateString(Date);
}
