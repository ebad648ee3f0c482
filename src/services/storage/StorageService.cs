/*
 * Implements each storage operation by choosing its path, query, payload and Outcome. Operations
 * on one blob pass these to Ask together with the HTTP method, those on several blobs to
 * AskForAll, which uses POST even for reads. The query and the Outcome must fit each other, since
 * the query decides what the answer holds and the Outcome what is read from it. Nothing is kept
 * between calls except the client and the settings.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using static Norvo.Core.Net.WebMethod;
using Members = System.Collections.Generic.Dictionary<string, object?>;

namespace Norvo.Mvt.Services.Storage;

/// <summary>Keeps the blobs over the network. Each operation says what it sends and how its answer is read; the rest is
/// the same for all.</summary>
public sealed partial class StorageService(ServiceClientBase serviceClient, ServicesSettings settings)
    : StorageServiceBase
{
    /// <summary>
    /// These query pieces carry no leading "?" or "&amp;", because some callers put them first and
    /// others after another parameter.
    /// </summary>
    private const string CasOnly = "cas-only=1";
    private const string DeleteOnGet = "delete-on-get=true";
    private const string CountersOnly = "delete-on-get=false&cas-only=false";

    /// <summary>
    /// A missing ttl is sent as 0, as in the other writes. A refusal with an unlisted reason means
    /// AlreadyExists here, but the listed "Post save.Cannot create.Data present." still gives
    /// CasMismatch.
    /// </summary>
    public override Task<CasResult> CreateBlob(BlobId blobId, BlobType type, string blobData, long? ttl) => Ask(
        blobId, type, Post, "", new() { ["ttl"] = ttl ?? 0, ["value"] = blobData }, Versions,
        StorageError.AlreadyExists);

    /// <summary>
    /// With a known version of 7 the query is "?if-cas-differ=7". If the status is then
    /// NotModified, the result is an empty text, version 7 and IsBlobChanged false, made without
    /// reading the entry's data. In all other cases Texts reads the entry.
    /// </summary>
    public override Task<BlobDataResult> GetBlob(BlobId blobId, BlobType type, Cas? ifCasDiffer) => Ask(
        blobId, type, Get, ifCasDiffer is null ? "" : $"?if-cas-differ={ifCasDiffer}", null, Texts with
        {
            Read = entry => ifCasDiffer is { } known && StatusOf(entry) == StorageStatusCode.NotModified
                ? new(new BlobData("", known, false))
                : Texts.Read(entry),
        });

    public override Task<CasResult> GetBlobCas(BlobId blobId, BlobType type) =>
        Ask(blobId, type, Get, $"?{CasOnly}", null, Versions);

    /// <summary>
    /// A null cas is sent as an empty text and not left out; version 7 is sent as "7".
    /// </summary>
    public override Task<CasResult> SaveBlob(
        BlobId blobId, string blobData, Cas? cas, bool isPrivate, long? ttl, bool createOnNull) => Ask(
        blobId, isPrivate ? BlobType.Private : BlobType.Regular, Put, "", new()
        {
            ["create-on-null"] = ToWord(createOnNull), ["ttl"] = ttl ?? 0, ["value"] = blobData, ["cas"] = $"{cas}",
        }, Versions);

    /// <summary>
    /// Without a cas the delete names no version. With one, a mismatch comes back as CasMismatch,
    /// and a refusal with an unlisted reason as DoesNotExist.
    /// </summary>
    public override Task<Result<StorageError>> DeleteBlob(BlobId blobId, BlobType type, Cas? cas) => Ask(
        blobId, type, Delete, cas is null ? "" : $"?cas={cas}", null, Nothing, StorageError.DoesNotExist);

    public override Task<AppendResult> AppendToBlob(BlobId blobId, string blobData, long? ttl) => Ask(
        blobId, BlobType.Append, Put, "", new() { ["ttl"] = ttl ?? 0, ["value"] = blobData }, Lengths);

    /// <summary>
    /// A negative start is refused without a request, with the same error that Read makes of the
    /// server's refusal; 0 passes.
    /// </summary>
    public override Task<Result<StorageError>> CreateIncrementBlob2(
        BlobId blobId, BlobType type, int blobData, long? ttl) => blobData < 0
        ? Task.FromResult(Result<StorageError>.Error(StorageError.NegativeInitialValue))
        : Ask(
            blobId, type, Post, "", new() { ["ttl"] = ttl ?? 0, ["value"] = blobData }, Nothing,
            StorageError.AlreadyExists);

    /// <summary>
    /// The sign of value isn't checked here as it is on creation, but a refusal for a negative
    /// value comes back as NegativeInitialValue all the same.
    /// </summary>
    public override Task<IncrementResult> IncrementBlob2(
        BlobId blobId, BlobType type, int value, bool returnNewValue, long? ttl, bool createOnNull) => Ask(
        blobId, type, Put, "", new()
        {
            ["create-on-null"] = ToWord(createOnNull), ["ttl"] = ttl ?? 0, ["return-blob"] = ToWord(returnNewValue),
            ["value"] = value,
        }, Counters);

    /// <summary>
    /// The flag must switch query and Outcome together: DeletedTexts reports version 0, where Texts
    /// would insist on reading one.
    /// </summary>
    public override Task<MultiBlobDataResult> GetBlobs(
        IEnumerable<BlobId> blobIds, bool isAppend, bool deleteOnGet) => AskForAll(
        blobIds, isAppend ? "appendBlobs" : "blobs", deleteOnGet ? DeleteOnGet : null,
        deleteOnGet ? DeletedTexts : Texts, ManyTexts);

    public override Task<MultiCasResult> GetBlobsCas(IEnumerable<BlobId> blobIds, bool isAppend) =>
        AskForAll(blobIds, isAppend ? "appendBlobs" : "blobs", CasOnly, Versions, ManyVersions);

    public override Task<MultiIncrementResult> GetIncrementBlobs(IEnumerable<BlobId> blobIds) =>
        AskForAll(blobIds, "incBlobs", CountersOnly, Counters, ManyCounters);

    public override Task<MultiBlobDataResult> GetBlobs(
        Pid[] pids, string blobName, bool isAppend, bool deleteOnGet) => AskForAll(
        pids, blobName, isAppend ? BlobType.Append : BlobType.Regular, deleteOnGet ? "get?" + DeleteOnGet : "get",
        OnlyIds, deleteOnGet ? DeletedTexts : Texts, ManyTexts);

    public override Task<MultiCasResult> GetBlobsCas(Pid[] pids, string blobName, bool isAppend) => AskForAll(
        pids, blobName, isAppend ? BlobType.Append : BlobType.Regular, "get?" + CasOnly, OnlyIds, Versions,
        ManyVersions);

    public override Task<MultiIncrementResult> GetIncrementBlobs(Pid[] pids, string blobName) => AskForAll(
        pids, blobName, BlobType.Increment, "get?" + CountersOnly, OnlyIds, Counters, ManyCounters);

    /// <summary>
    /// The flag is sent either way, while GetBlobs leaves it out when false. Texts and owners
    /// travel as two lists, each in the order given.
    /// </summary>
    public override Task<MultiAppendResult> AppendToBlobs(
        string blobName, Pid[] pids, IEnumerable<string> blobData, bool deleteOnGet) => AskForAll(
        pids, blobName, BlobType.Append, $"put?delete-on-get={ToWord(deleteOnGet)}",
        ids => new() { ["values"] = blobData.ToList(), ["ids"] = ids }, Lengths, ManyLengths);

    /// <summary>
    /// Null stands for a single 1, however many owners there are. Fewer values than owners are let
    /// through, more are not: two values for three pids are sent, four fail with InternalError and
    /// no request. An empty pids fails even with null values, as one value is more than none.
    /// </summary>
    public override Task<MultiIncrementResult> IncrementBlobs(Pid[] pids, string blobName, int[]? values)
    {
        values ??= [1];
        var check = Preconditions.True(
            values.Length <= pids.Length, "increments parameter cannot be longer than pids parameter");
        return check
            ? AskForAll(
                pids, blobName, BlobType.Increment, "put?" + CountersOnly,
                ids => new() { ["ids"] = ids, ["values"] = values, ["return-blob"] = "true" }, Counters, ManyCounters)
            : Task.FromResult(new MultiIncrementResult(
                new ErrorInfo<StorageError>(StorageError.InternalError, check.ErrorMessage)));
    }

    /// <summary>
    /// The text that .NET gives a bool is "True" or "False", so the lower-case words are written
    /// out.
    /// </summary>
    private static string ToWord(bool flag) => flag ? "true" : "false";

    /// <summary>
    /// These words become part of the path. Regular falls to the last case, as would a new type
    /// that isn't listed. Reads of blobs with different names don't come through here and write out
    /// plural words such as "appendBlobs".
    /// </summary>
    private static string ToWord(BlobType type) => type switch
    {
        BlobType.Append => "appendBlob",
        BlobType.Private => "privateBlob",
        BlobType.Increment => "incBlob",
        BlobType.PrivateIncrement => "privateIncBlob",
        _ => "blob",
    };
}
