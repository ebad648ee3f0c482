using Norvo.Core;

namespace Tqv.Core;

/// <summary>The game's own package, for services that only this game has. It has none so far.</summary>
public sealed class MvtDependencyGameRegistering : Mvt.Dependency
{
    public override void Init(Mvt.Builder builder) { }
}
