using Tqv.RNX.Dto;

namespace Tqv.RNX.Api;

public sealed class RNXBonusPuzzleApi(RNXServiceClient client) : RNXApiBase(client)
{
    public Task<RNXApiResult<BonusPuzzlesData>> Get() => Get<BonusPuzzlesData>("/puzzles/bonus_puzzles");
}
