using Norvo.Core;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Authentication;

/// <summary>Keeps the tokens among the secrets of this device.</summary>
public sealed class SsoTokenStorePreferences(
    SecretStore secrets, PreferencesBase preferences, string appId, string preferencesKey = "norvo_sso_tokens_v2")
    : SsoTokenStoreBase
{
    private SecretRecords<SsoTokenInfo>? tokens = new(secrets, preferences, $"{preferencesKey}_{appId}");

    public override IReadOnlyList<SsoTokenInfo> Get() => tokens?.Read() ?? [];

    public override void Save(SsoTokenInfo info) => tokens?.Save(info, IsOf(info.UserAccount?.Id));

    public override void Delete(Juid juid) => tokens?.Delete(IsOf(juid));

    public override void DeleteAll() => tokens?.DeleteAll();

    public override void Dispose() => tokens = null;

    private static Predicate<SsoTokenInfo> IsOf(Juid? juid) =>
        info => info.UserAccount is { Id: var stored } && stored == juid;
}
