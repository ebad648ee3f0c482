using System.Text;

namespace Norvo.Core.Net;

/// <summary>An answer made of its parts. Given a text or bytes only, it makes the other out of it when asked.</summary>
public class BasicWebResponse : IWebResponse
{
    private readonly Dictionary<string, string> lcHeaders = [];
    private string? text;
    private byte[]? bytes;

    public BasicWebResponse(int status, string? text, byte[]? bytes, IReadOnlyDictionary<string, string>? headers)
    {
        Status = status;
        this.text = text;
        this.bytes = bytes;
        Headers = headers;
        if (headers is null)
            return;
        foreach (var (name, value) in headers)
            lcHeaders[name.ToLowerInvariant()] = value;
    }

    public string? Text => text ??= bytes is null ? null : Encoding.UTF8.GetString(bytes);

    public byte[]? Bytes => bytes ??= text is null ? null : Encoding.UTF8.GetBytes(text);

    public int Status { get; }

    public IReadOnlyDictionary<string, string>? Headers { get; }

    public HtmlStatus HtmlStatus => HtmlStatusUtils.ToHtmlStatus(Status);

    public HtmlStatusCategory HtmlStatusCategory => HtmlStatusUtils.ToHtmlStatusCategory(Status);

    public string? GetHeader(string headerName) => lcHeaders.GetValueOrDefault(headerName.ToLowerInvariant());

    /// <summary>For the log: without secrets, and of the body only its length.</summary>
    public override string ToString() =>
        $"{Secrets.HideInHeaders("response", Headers)}response.Status = {Status}\n"
        + $"response.BytesCount = {Bytes?.Length ?? 0}\n";
}
