namespace Norvo.Core.Util;

public static class UriUtils
{
    /// <summary>The pairs of the query as they stand in the URI, not decoded; none without an absolute URI.</summary>
    public static List<KeyValuePair<string, string>>? GetQueryInfoList(Uri? uri) =>
        uri is not { IsAbsoluteUri: true }
            ? null
            : [.. from piece in uri.Query.Trim('?').Split(['&', ';'])
                  let pair = piece.TrimStart('=').Split('=', 2)
                  where pair[0].Length > 0
                  select KeyValuePair.Create(pair[0], pair.ElementAtOrDefault(1) ?? "")];

    /// <summary>Adds names and values to the query, escaped, so that a value adds no parameter.</summary>
    public static Uri? AddQueryInfoList(Uri? uri, IReadOnlyCollection<KeyValuePair<string, string>>? list)
    {
        if (uri is null || list is not { Count: > 0 })
            return uri;
        var added = list.Select(each => $"{Uri.EscapeDataString(each.Key)}={Uri.EscapeDataString(each.Value ?? "")}");
        return new UriBuilder(uri)
        {
            Query = $"{(uri.Query.Length > 1 ? uri.Query + "&" : "?")}{string.Join('&', added)}",
        }.Uri;
    }
}
