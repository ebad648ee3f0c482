namespace Norvo.Mvt.Services.Storage;

/// <param name="Blob">Empty if the caller has this version already.</param>
/// <param name="Cas">0 if the blob was deleted while it was read.</param>
public sealed record BlobData(string Blob, Cas Cas, bool IsBlobChanged);
