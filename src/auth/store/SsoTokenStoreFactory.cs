using Norvo.Core;
using Norvo.Core.Util;

namespace Norvo.Authentication;

public abstract class SsoTokenStoreFactoryBase
{
    public abstract SsoTokenStoreBase CreateTokenStore(PreferencesBase preferences, string appId, bool disableSso);
}

public sealed class SsoTokenStoreFactory(SecretStore secrets) : SsoTokenStoreFactoryBase
{
    public override SsoTokenStoreBase CreateTokenStore(PreferencesBase preferences, string appId, bool disableSso) =>
        disableSso ? new SsoTokenStoreNoOp() : new SsoTokenStorePreferences(secrets, preferences, appId);
}
