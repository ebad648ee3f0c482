/*
 * Names a blob by owner and name; equality by value lets it key result dictionaries.
 */
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Storage;

public sealed record BlobId(Pid UserId, string BlobName)
{
    public override string ToString() => $"[BlobId: UserId={UserId}, BlobName={BlobName}]";
}
