/*
 * Keys a blob; equality by content lets Distinct drop repeated ids.
 */
namespace LocalBackend.Storage;

internal sealed record BlobId(int Owner, BlobKind Kind, string Name);
