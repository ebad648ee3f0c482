namespace Norvo.Mvt.Services.Storage;

public enum BlobType
{
    /// <summary>A text that is replaced as a whole.</summary>
    Regular,

    /// <summary>A text that grows.</summary>
    Append,

    /// <summary>A text for its owner alone.</summary>
    Private,

    /// <summary>A number that grows.</summary>
    Increment,

    PrivateIncrement,
}
