namespace Norvo.Authentication;

/// <summary>Why an address could not be proved.</summary>
public sealed record VerifyErrorInfo(VerifyError Error, string? ErrMesg = null);

public enum VerifyError
{
    Unknown, Preconditions, AlreadyVerified, NotVerifiable, ServiceError, UndeliverableEmailAddress, Cancelled,
}
