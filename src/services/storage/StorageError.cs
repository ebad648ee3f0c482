namespace Norvo.Mvt.Services.Storage;

public enum StorageError
{
    Unknown = -1,

    /// <summary>There was no answer, none that can be read, or nothing to ask for.</summary>
    InternalError = -2,

    AlreadyExists = -3,
    DoesNotExist = -4,

    /// <summary>Somebody else has changed the blob, or made one.</summary>
    CasMismatch = -5,

    NegativeInitialValue = -6,
}
