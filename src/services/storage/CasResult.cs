using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Storage;

public sealed class CasResult : Result<StorageError>
{
    public CasResult(Cas cas) => Cas = cas;

    public CasResult(ErrorInfo<StorageError> error)
        : base(error)
    {
    }

    /// <summary>The version of the blob from now on.</summary>
    public Cas Cas { get; }
}

/// <summary>Each blob succeeds or fails alone; there are none if the request has failed.</summary>
public sealed class MultiCasResult : Result<StorageError>
{
    public MultiCasResult(IReadOnlyDictionary<BlobId, CasResult> blobs) => Blobs = blobs;

    public MultiCasResult(ErrorInfo<StorageError> error)
        : base(error)
    {
    }

    public IReadOnlyDictionary<BlobId, CasResult>? Blobs { get; }
}
