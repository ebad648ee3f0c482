namespace Norvo.Mvt.Services.Messaging;

/// <summary>What kind of mail a choice is about.</summary>
public enum CategoryTypes { Marketing, Vip }

/// <param name="Value">Goes to the server as it is: 0 lets the mail through.</param>
public sealed record OptoutCategory(CategoryTypes Category, int Value);
