using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>Whether the player wants a new account, and marketing mail with it.</summary>
public sealed record ConfirmCreateResult(bool Confirmed, OptInChoice OptInChoice)
{
    public ConfirmCreateResult(bool confirmed, bool? optIn)
        : this(confirmed, optIn switch
        {
            true => OptInChoice.Yes,
            false => OptInChoice.No,
            null => OptInChoice.NoChoice,
        })
    {
    }

    public bool? OptIn => AuthenticationFlowUtils.ToNullableBool(OptInChoice);
}
