using Norvo.Core.JsonUtil;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

/// <summary>The envelope in which many services put their answer: data for a code from 200 to 299, else an error.
/// </summary>
public sealed class NorvoServiceResponse<TData, TError>
{
    private NorvoServiceResponse(int httpCode, int statusCode, Either<TData, TError> result)
    {
        HttpCode = httpCode;
        StatusCode = statusCode;
        Result = result;
    }

    public int HttpCode { get; }

    public int StatusCode { get; }

    public Either<TData, TError> Result { get; }

    /// <summary>Null for JSON that is no object. The parsers get null when their part is missing.</summary>
    /// <exception cref="ParseException">The text is no JSON.</exception>
    public static NorvoServiceResponse<TData, TError>? Parse(
        JsonReader reader, Func<JsonReader?, TData> parseData, Func<JsonReader?, TError> parseErrorData)
    {
        if (reader.Peek() != JsonToken.ObjectBegin)
            return null;
        var members = JsonMembers.Read(reader)!;
        var httpCode = members.Find("http_code")?.ReadInt() ?? 0;
        return new(
            httpCode,
            members.Find("status_code")?.ReadInt() ?? 0,
            httpCode is >= 200 and < 300
                ? Either<TData, TError>.Left(parseData(members.Find("data")))
                : Either<TData, TError>.Right(parseErrorData(members.Find("error_data"))));
    }
}
