using Norvo.Mvt.Services.Common;

namespace Norvo.Authentication;

/// <summary>Remembers who can sign in to all apps from this device. After its end it knows nobody.</summary>
public abstract class SsoTokenStoreBase : IDisposable
{
    public abstract IReadOnlyList<SsoTokenInfo> Get();

    /// <summary>Takes the place of what was stored for the same person.</summary>
    public abstract void Save(SsoTokenInfo info);

    public abstract void Delete(Juid juid);

    public abstract void DeleteAll();

    public abstract void Dispose();
}
