using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

/// <summary>Reports what players do. What is null is left out of the report.</summary>
public abstract class TrackServiceBase
{
    public abstract Task<Result> LogCount(
        string counter, long? value = null, Taxonomy? taxonomy = null, string? attribute = null,
        bool? sampleByUser = null, double? sampleRate = null, DateTime? overrideFromTime = null,
        string? overrideAppId = null);

    /// <summary>Says that something belongs to the player.</summary>
    public abstract Task<Result> LogAssociate(
        string attribute, string? value1, Taxonomy? taxonomy = null, long? value2 = null, long? value3 = null,
        string? value4 = null, DateTime? clientDeviceTs = null, Snid? overrideSnid = null, Juid? juid = null);
}
