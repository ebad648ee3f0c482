/*
 * Tests the helpers that turn a client's answers into results and keep secrets out of logs.
 * Failures reach a service's own enum in two ways: through a table of category names when the
 * server refuses, or through the status and error code inside an answer that arrived normally. The
 * tests send both kinds through ExtractResponse and CheckIfResponseSuccessful, and add parsers
 * that throw and a task that has already failed. The nested enum and table take the place of those
 * that a real service would pass in.
 */
using Norvo.Core.JsonUtil;
using Norvo.Core.Net;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Tests.Common;

public class ServiceUtilsTests : ServicesTest
{
    /// <summary>
    /// Keys needn't match in full: "pbr.auth" also covers the category "pbr.auth.expired".
    /// </summary>
    private static readonly Dictionary<string, Problem> Problems = new()
    {
        ["wux.account.accountNotFound"] = Problem.NotFound, ["pbr.auth"] = Problem.Refused,
    };

    /// <summary>
    /// The values are the negatives of the server's codes: code 1002 in an answer becomes Known
    /// because that is -1002. Renumbering a member changes what TheStatusInAnAnswerCounts gets.
    /// </summary>
    private enum Problem { Unknown = -1, Internal = -2, NotFound = -3, Refused = -4, Known = -1002 }

    [Fact]
    public void NoSecretGetsIntoTheLogAndTheDataStaysWhole()
    {
        // The secret sits in different kinds of places: under a plain key, in an object below a
        // secret key, inside a list, in the query of an address and in JSON that is itself a
        // string.
        const string body = """
            {"id": "5", "token": "geheim", "sso_token": {"a": "geheim"}, "error": {"code": 401, "auth_code": "geheim"},
            "list": [{"secret_hash": "geheim", "password": "geheim"}], "url": "https://a.b/?session=geheim",
            "detail": "{\"wux_token\": \"geheim\"}"}
            """;
        var data = (Dictionary<string, object?>)Json.Deserialize(body)!;
        // Kept as text, because a sanitizer that changed the dictionary in place would change the
        // object to compare with as well.
        var before = Json.Serialize(data);

        var text = Json.Serialize(ServiceUtils.SanitizedLoggableData(data))!;

        Assert.Equal(before, Json.Serialize(data));
        Assert.DoesNotContain("geheim", text);
        Assert.Contains("\"id\":\"5\"", text);
        // The number under "code" has to survive although "auth_code" beside it is masked, so a
        // key that merely contains a similar word is not enough to hide a value.
        Assert.Contains("401", text);
        Services.Answer = _ => new(body);
        // Here the secret is also in the query of the request, so the text of a result must hide
        // it there as well as in the body.
        Assert.DoesNotContain("geheim", Await(ServiceClient.RequestString("a?token=geheim", WebMethod.Get)).ToString());
        Assert.DoesNotContain("geheim", Await(ServiceClient.RequestJson("a", WebMethod.Get)).ToString());
    }

    /// <summary>
    /// In the first row the category alone would give Refused through "pbr.auth", but the more
    /// telling message wins and gives NotFound. A category without an entry becomes Unknown, and a
    /// refusal that names nothing becomes Internal.
    /// </summary>
    [Theory]
    [InlineData("pbr.auth.exception", "wux.account.accountNotFound", "NotFound")]
    [InlineData("pbr.auth.expired", "", "Refused")]
    [InlineData("pbr.timeout", "", "Unknown")]
    [InlineData("", "", "Internal")]
    public void AFailureIsFoundInTheTableOfTheService(string category, string message, string expected)
    {
        Services.Answer = _ => ServerAnswer.Refusal(category, message);

        var extracted = Await(ServiceUtils.ExtractResponse(
            ServiceClient.RequestString("a", WebMethod.Get), Problems, Problem.Unknown, Problem.Internal,
            text => text));
        var isChecked = Await(ServiceUtils.CheckIfResponseSuccessful(
            ServiceClient.RequestString("a", WebMethod.Get), Problems, Problem.Unknown, Problem.Internal));
        // This overload takes a finished response and returns a plain value. Its success branch
        // yields Known, which no row expects, so a refusal mistaken for a success would show.
        var atOnce = ServiceUtils.ExtractResponse(
            Await(ServiceClient.RequestString("a", WebMethod.Get)), Problems, Problem.Unknown, Problem.Internal,
            _ => Problem.Known, error => error.Error);

        Assert.Equal(
            (expected, expected, expected), ($"{extracted.ErrorValue}", $"{isChecked.ErrorValue}", $"{atOnce}"));
    }

    /// <summary>
    /// An expected null means success. The status may be called "status" or "status_code", and the
    /// error "error" or "error_data". A code without a member in the enum, such as -7, gives
    /// Unknown and is kept in the message; a missing error or status gives Internal.
    /// </summary>
    [Theory]
    [InlineData("""{"status": 0}""", null)]
    [InlineData("""{"status_code": 5, "error_data": {"code": 1002, "message": "no"}}""", "Known: no")]
    [InlineData("""{"status": 5, "error": {"code": -7, "message": "no"}}""", "Unknown: [Unknown Error Code: -7] no")]
    [InlineData("""{"status": 5}""", "Internal: Unable to parse error info")]
    [InlineData("""{}""", "Internal: Unable to parse status/status_code from response data.")]
    public void TheStatusInAnAnswerCounts(string answer, string? expected)
    {
        Services.Answer = _ => new(answer);

        var result = Await(ServiceUtils.CheckIfResponseSuccessful(
            ServiceClient.RequestJson("a", WebMethod.Get), Problem.Unknown, Problem.Internal));

        Assert.Equal(expected, result.IsSuccessful ? null : $"{result.ErrorValue}: {result.ErrorInfo.Message}");
    }

    [Fact]
    public void AnAnswerThatCantBeUsedIsAFailure()
    {
        var request = ServiceClient.RequestString("a", WebMethod.Get);
        // The lambda names its return type because its body does nothing but throw, which leaves
        // the compiler nothing to infer the type from. The exception must end up in the result
        // instead of leaving the call.
        var result = Await(ServiceUtils.ExtractResponse(
            request, Problem.Unknown, Problem.Internal, int (string text) => throw new FormatException("no")));

        Assert.Equal((Problem.Unknown, "no"), (result.ErrorValue, result.ErrorInfo!.Exception!.Message));
        // The request is complete by now, since the result awaited above depends on it, so reading
        // Result doesn't block.
        Assert.Equal("Unexpected response.", ServiceUtils.ExtractResponse(
            request.Result, string (_) => throw new FormatException("no"), (error, _) => error.Message));
        // A task that failed before any response existed also has to become a failed result, not
        // an exception for the caller.
        var faulted = Task.FromException<ServiceClientResult<string>>(new FormatException("no"));
        Assert.Equal("ExtractResponse antecedent was faulted.", Await(ServiceUtils.ExtractResponse(
            faulted, Problem.Unknown, Problem.Internal, text => text)).ErrorInfo!.Message);
    }
}
