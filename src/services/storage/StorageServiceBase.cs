using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Storage;

/// <summary>Keeps texts and counters of the players on the servers.</summary>
/// <remarks>Whatever has a time to live is gone after so many seconds; without one it stays.</remarks>
public abstract class StorageServiceBase
{
    public abstract Task<CasResult> CreateBlob(BlobId blobId, BlobType type, string blobData, long? ttl);

    /// <param name="ifCasDiffer">The version that the caller has: it isn't sent again.</param>
    public abstract Task<BlobDataResult> GetBlob(BlobId blobId, BlobType type, Cas? ifCasDiffer);

    public abstract Task<CasResult> GetBlobCas(BlobId blobId, BlobType type);

    /// <param name="cas">The version that is replaced; null for any.</param>
    /// <param name="createOnNull">Whether to make the blob if there is none.</param>
    public abstract Task<CasResult> SaveBlob(
        BlobId blobId, string blobData, Cas? cas, bool isPrivate, long? ttl, bool createOnNull);

    /// <param name="cas">The version that is deleted; null for any.</param>
    public abstract Task<Result<StorageError>> DeleteBlob(BlobId blobId, BlobType type, Cas? cas);

    public abstract Task<MultiBlobDataResult> GetBlobs(IEnumerable<BlobId> blobIds, bool isAppend, bool deleteOnGet);

    public abstract Task<MultiCasResult> GetBlobsCas(IEnumerable<BlobId> blobIds, bool isAppend);

    /// <summary>The blobs of one name that several players have.</summary>
    public abstract Task<MultiBlobDataResult> GetBlobs(Pid[] pids, string blobName, bool isAppend, bool deleteOnGet);

    /// <inheritdoc cref="GetBlobs(Pid[], string, bool, bool)"/>
    public abstract Task<MultiCasResult> GetBlobsCas(Pid[] pids, string blobName, bool isAppend);

    public abstract Task<AppendResult> AppendToBlob(BlobId blobId, string blobData, long? ttl);

    public Task<MultiAppendResult> AppendToBlobs(string blobName, Pid[] pids, string blobData, bool deleteOnGet) =>
        AppendToBlobs(blobName, pids, [blobData], deleteOnGet);

    public abstract Task<MultiAppendResult> AppendToBlobs(
        string blobName, Pid[] pids, IEnumerable<string> blobData, bool deleteOnGet);

    public abstract Task<Result<StorageError>> CreateIncrementBlob2(
        BlobId blobId, BlobType type, int blobData, long? ttl);

    public abstract Task<IncrementResult> IncrementBlob2(
        BlobId blobId, BlobType type, int value, bool returnNewValue, long? ttl, bool createOnNull);

    /// <param name="values">Null for one more.</param>
    public abstract Task<MultiIncrementResult> IncrementBlobs(Pid[] pids, string blobName, int[]? values);

    public abstract Task<MultiIncrementResult> GetIncrementBlobs(Pid[] pids, string blobName);

    public abstract Task<MultiIncrementResult> GetIncrementBlobs(IEnumerable<BlobId> blobIds);
}
