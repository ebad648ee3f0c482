using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <param name="LoginCredentials">What the channel had before it failed.</param>
public sealed record LoginChannelErrorInfo(
    LoginChannelFailure LoginChannelFailure, LoginCredentials? LoginCredentials = null);

public enum LoginChannelFailure { Unknown, Canceled, NotImplemented, ResponseParsing, NotSupported }
