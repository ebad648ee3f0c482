using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Storage;

public sealed class IncrementResult : Result<StorageError>
{
    public IncrementResult(long? newValue) => NewValue = newValue;

    public IncrementResult(ErrorInfo<StorageError> error)
        : base(error)
    {
    }

    /// <summary>Null unless it was asked for.</summary>
    public long? NewValue { get; }
}

/// <summary>Each blob succeeds or fails alone; there are none if the request has failed.</summary>
public sealed class MultiIncrementResult : Result<StorageError>
{
    public MultiIncrementResult(IReadOnlyDictionary<BlobId, IncrementResult> blobs) => Blobs = blobs;

    public MultiIncrementResult(ErrorInfo<StorageError> error)
        : base(error)
    {
    }

    public IReadOnlyDictionary<BlobId, IncrementResult>? Blobs { get; }
}
