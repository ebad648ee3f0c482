namespace Norvo.Core.Net;

public interface IWebResponse
{
    string? Text { get; }

    byte[]? Bytes { get; }

    int Status { get; }

    /// <summary>The names as the server wrote them.</summary>
    IReadOnlyDictionary<string, string>? Headers { get; }

    /// <summary>Finds a header whatever the case of its letters.</summary>
    string? GetHeader(string headerName);

    HtmlStatus HtmlStatus { get; }

    HtmlStatusCategory HtmlStatusCategory { get; }
}
