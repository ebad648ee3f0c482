using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Storage;

public sealed class AppendResult : Result<StorageError>
{
    public AppendResult(long newLength) => NewLength = newLength;

    public AppendResult(ErrorInfo<StorageError> error)
        : base(error)
    {
    }

    public long NewLength { get; }
}

/// <summary>Each blob succeeds or fails alone; there are none if the request has failed.</summary>
public sealed class MultiAppendResult : Result<StorageError>
{
    public MultiAppendResult(IReadOnlyDictionary<BlobId, AppendResult> appends) => Appends = appends;

    public MultiAppendResult(ErrorInfo<StorageError> error)
        : base(error)
    {
    }

    public IReadOnlyDictionary<BlobId, AppendResult>? Appends { get; }
}
