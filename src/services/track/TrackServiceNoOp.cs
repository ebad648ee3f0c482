using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

/// <summary>Takes every report and sends none.</summary>
public sealed class TrackServiceNoOp : TrackServiceBase
{
    private static readonly Task<Result> Done = Task.FromResult(Result.Success());

    public override Task<Result> LogCount(
        string counter, long? value, Taxonomy? taxonomy, string? attribute, bool? sampleByUser, double? sampleRate,
        DateTime? overrideFromTime, string? overrideAppId) => Done;

    public override Task<Result> LogAssociate(
        string attribute, string? value1, Taxonomy? taxonomy, long? value2, long? value3, string? value4,
        DateTime? clientDeviceTs, Snid? overrideSnid, Juid? juid) => Done;
}
