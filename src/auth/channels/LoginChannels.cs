namespace Norvo.Authentication;

/// <summary>The channels of this program. Each package adds its own.</summary>
public sealed class LoginChannels : List<LoginChannelBase>;
