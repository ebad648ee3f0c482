using Norvo.Core.Util;

namespace Tqv.Tests;

/// <summary>Gives a back end the game's time, also when a test has set it.</summary>
internal sealed class GameClock : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => TimeUtil.CurrentDateTime();
}
