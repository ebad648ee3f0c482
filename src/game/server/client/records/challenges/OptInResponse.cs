namespace Tqv.RNX.Api;

public sealed class OptInResponse
{
    public Dictionary<string, string>? challenge_types;
}
