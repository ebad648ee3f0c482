namespace LocalBackend.Identity;

/// <summary>The game on one device, which signs its player in without a question.</summary>
/// <param name="Secret">Kept as it is: the device only proves that it has it.</param>
internal sealed record Install(long Id, int PlayerId, string Secret);
