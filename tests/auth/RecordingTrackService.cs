/*
 * Turns tracking calls into lines of text that tests compare word for word. Counts and
 * associations both end in Note, which adds the line or, while IsBroken is set, throws.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Track;

namespace Norvo.Authentication.Tests;

/// <summary>Remembers the reports: number, counter, taxonomy.</summary>
public sealed class RecordingTrackService(ServiceClientBase serviceClient) : SilentTrackService(serviceClient)
{
    public List<string> Reports { get; } = [];

    /// <summary>
    /// While set, the exception comes straight out of the call, not in a failed task, and nothing
    /// is recorded.
    /// </summary>
    public bool IsBroken { get; set; }

    public override Task<Result> LogCount(
        string counter, long? value, Taxonomy? taxonomy, string? attribute, bool? sampleByUser, double? sampleRate,
        DateTime? overrideFromTime, string? overrideAppId) => Note($"{value} {counter}", taxonomy);

    public override Task<Result> LogAssociate(
        string attribute, string? value1, Taxonomy? taxonomy, long? value2, long? value3, string? value4,
        DateTime? clientDeviceTs, Snid? overrideSnid, Juid? juid) => Note($"associate {attribute}", taxonomy);

    private Task<Result> Note(string what, Taxonomy? about)
    {
        if (IsBroken)
            throw new InvalidOperationException("The tracker has failed.");
        // A missing field leaves its place empty, as in "2 wux_auth line,connect,cancel,,4", so
        // the positions between the commas stay fixed.
        Reports.Add($"{what} {about!.Kingdom},{about.Phylum},{about.Class},{about.Family},{about.Genus}");
        return Task.FromResult(Result.Success());
    }
}
