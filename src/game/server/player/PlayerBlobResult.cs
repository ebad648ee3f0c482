namespace Tqv.Game.Managers;

/// <summary>The public profile of one account.</summary>
public sealed record PlayerBlobResult(string Juid, Dictionary<string, object?>? Value)
{
    public bool IsSuccessful => Value is not null && Juid.Length > 0;
}
