using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Storage;

public sealed class BlobDataResult : Result<StorageError>
{
    public BlobDataResult(BlobData blob) => Blob = blob;

    public BlobDataResult(ErrorInfo<StorageError> error)
        : base(error)
    {
    }

    public BlobData? Blob { get; }
}

/// <summary>Each blob succeeds or fails alone; there are none if the request has failed.</summary>
public sealed class MultiBlobDataResult : Result<StorageError>
{
    public MultiBlobDataResult(IReadOnlyDictionary<BlobId, BlobDataResult> blobs) => Blobs = blobs;

    public MultiBlobDataResult(ErrorInfo<StorageError> error)
        : base(error)
    {
    }

    public IReadOnlyDictionary<BlobId, BlobDataResult>? Blobs { get; }
}
