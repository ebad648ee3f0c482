namespace Norvo.Authentication;

/// <summary>Sees only the newest token of a store, and leaves only one there.</summary>
public sealed class SingularSsoTokenStoreWrappingMultiple(SsoTokenStoreBase implementation) : SingularSsoTokenStoreBase
{
    public override SsoTokenInfo? Get() => implementation.Get().MaxBy(each => each.SsoToken?.IssuedAt);

    /// <summary>The others go last, so that there is always one.</summary>
    public override void Save(SsoTokenInfo info)
    {
        implementation.Save(info);
        foreach (var other in implementation.Get())
            if (other.UserAccount is { Id: var id } && id != info.UserAccount?.Id)
                implementation.Delete(id);
    }

    public override void Delete() => implementation.DeleteAll();

    public override void Dispose() => implementation.Dispose();
}
