using System.Globalization;

namespace LocalBackend.Identity;

/// <summary>Who sent a request, as its token proves.</summary>
internal sealed record Player(int Id, int AppId)
{
    /// <summary>Null if the text is no player's number.</summary>
    public static int? ReadId(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : null;
}
