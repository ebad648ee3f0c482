using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>What becomes of something that the player entered.</summary>
public delegate Task<Result<T, IdentityErrorInfo>> SubmitFunc<T>(AuthenticationFlowSubmitParameters parameters);
