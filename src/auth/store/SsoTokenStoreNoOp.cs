using Norvo.Mvt.Services.Common;

namespace Norvo.Authentication;

/// <summary>For a game that keeps its sign-in to itself.</summary>
public sealed class SsoTokenStoreNoOp : SsoTokenStoreBase
{
    public override IReadOnlyList<SsoTokenInfo> Get() => [];

    public override void Save(SsoTokenInfo info)
    {
    }

    public override void Delete(Juid juid)
    {
    }

    public override void DeleteAll()
    {
    }

    public override void Dispose()
    {
    }
}
