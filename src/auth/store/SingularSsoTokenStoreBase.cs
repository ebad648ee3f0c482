namespace Norvo.Authentication;

/// <summary>Remembers one person who can sign in to all apps. After its end it knows nobody.</summary>
public abstract class SingularSsoTokenStoreBase : IDisposable
{
    public abstract SsoTokenInfo? Get();

    public abstract void Save(SsoTokenInfo info);

    public abstract void Delete();

    public abstract void Dispose();
}
