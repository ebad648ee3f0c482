namespace Norvo.Mvt.Services.Common;

/// <summary>Why the servers no longer accept the player's session.</summary>
public sealed class AuthenticationFailedEventArgs(PbrError pbrError, string? errorMessage) : EventArgs
{
    public PbrError PbrError { get; } = pbrError;

    public string ErrorMessage { get; } = errorMessage ?? "";
}
