namespace Norvo.Mvt.Services.Storage;

public static class StorageStatusCode
{
    /// <summary>What the server says when the caller has the newest version already.</summary>
    public static string NotModified { get; set; } = "1.1";
}
