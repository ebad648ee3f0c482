namespace Norvo.Mvt.Services.Common;

/// <summary>Whether an account is of one app alone.</summary>
public enum AccountType
{
    SingleType,
    MultiType,
}

/// <summary>The words by which the servers know the types.</summary>
public static class AccountTypeConverter
{
    public const string SingleTypeString = "SINGLE";
    public const string MultiTypeString = "MULTI";

    public static string ToString(AccountType type) => type switch
    {
        AccountType.SingleType => SingleTypeString,
        AccountType.MultiType => MultiTypeString,
        _ => throw new ArgumentException("Invalid account type"),
    };

    public static AccountType FromString(string? text) => text switch
    {
        SingleTypeString => AccountType.SingleType,
        MultiTypeString => AccountType.MultiType,
        _ => throw new ArgumentException("Invalid account type string"),
    };
}
