/*
 * Sends storage requests and turns their answers into typed results. Ask serves one blob and
 * AskForAll several; both run Check before anything is sent, go through Send and let Read
 * interpret the entry of each blob. An Outcome holds the two ways to make a result, from an entry
 * or from an error, so one path serves all result types. Refusals and unreadable answers therefore
 * come back as failed results and not as exceptions.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.JsonUtil;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Members = System.Collections.Generic.Dictionary<string, object?>;

namespace Norvo.Mvt.Services.Storage;

// From a request to its result. An answer has an entry for each blob, below its name and its owner.
public sealed partial class StorageService
{
    /// <summary>
    /// The blob name is already in the path, so the payload needs only the owners.
    /// </summary>
    private static readonly Func<List<string>, Members> OnlyIds = ids => new() { ["ids"] = ids };

    private static readonly Outcome<Members, Result<StorageError>> Nothing =
        new(_ => Result<StorageError>.Success(), Result<StorageError>.Error);

    private static readonly Outcome<Members, CasResult> Versions =
        new(entry => new(ReadCas(entry)), error => new(error));

    private static readonly Outcome<Members, BlobDataResult> Texts =
        new(entry => new(new BlobData(ReadText(entry), ReadCas(entry), true)), error => new(error));

    /// <summary>
    /// The version is 0 without a look at "cas", since the blob is gone once it has been read. This
    /// field must stay below Texts: static initializers run from top to bottom, and the copy would
    /// otherwise be made from null.
    /// </summary>
    private static readonly Outcome<Members, BlobDataResult> DeletedTexts =
        Texts with { Read = entry => new(new BlobData(ReadText(entry), default, true)) };

    private static readonly Outcome<Members, AppendResult> Lengths =
        new(entry => new(entry.GetLongOrThrow("appendBlobSize")), error => new(error));

    /// <summary>
    /// The number may be missing, as when an increment didn't ask for it, so this reads leniently
    /// where Texts and Versions throw.
    /// </summary>
    private static readonly Outcome<Members, IncrementResult> Counters =
        new(entry => new(entry.GetDictionaryOrDefault("data").GetNullableLong("blob", null)), error => new(error));

    private static readonly Outcome<Dictionary<BlobId, CasResult>, MultiCasResult> ManyVersions =
        new(blobs => new(blobs), error => new(error));

    private static readonly Outcome<Dictionary<BlobId, BlobDataResult>, MultiBlobDataResult> ManyTexts =
        new(blobs => new(blobs), error => new(error));

    private static readonly Outcome<Dictionary<BlobId, AppendResult>, MultiAppendResult> ManyLengths =
        new(blobs => new(blobs), error => new(error));

    private static readonly Outcome<Dictionary<BlobId, IncrementResult>, MultiIncrementResult> ManyCounters =
        new(blobs => new(blobs), error => new(error));

    private static string? StatusOf(Members entry) => entry.GetStringOrThrow("status_code");

    private static Cas ReadCas(Members entry) => new(entry.GetDictionaryOrThrow("data").GetLongOrThrow("cas"));

    private static string ReadText(Members entry) => entry.GetDictionaryOrThrow("data").GetStringOrThrow("blob");

    /// <param name="unknown">What a refusal means here that doesn't say why.</param>
    private static T Read<T>(
        Members data, BlobId blobId, Outcome<Members, T> outcome, StorageError unknown = StorageError.Unknown)
    {
        // A missing name, owner, status or value throws in the getters. The catch turns that into
        // an InternalError for this blob alone, which keeps one bad entry from ending the loop in
        // AskForAll.
        try
        {
            var entry = data.GetDictionaryOrThrow(blobId.BlobName).GetDictionaryOrThrow($"{blobId.UserId}");
            // The status is compared as text, and "0.0" is the refusal. Any other status goes to
            // the outcome, which is how GetBlob gets to see NotModified.
            if (StatusOf(entry) != "0.0")
                return outcome.Read(entry);
            var problem = entry.GetDictionaryOrDefault("error_data");
            var reason = problem.GetString("reason", null);
            // A delete with an outdated version is told in "deleteWithCas", so that is looked at
            // before the reason. Reasons must match to the letter: "No data." gives DoesNotExist,
            // while a missing or unlisted reason gives whatever the caller passed as unknown, such
            // as AlreadyExists for CreateBlob.
            var error = problem.GetString("deleteWithCas", null) == "Incorrect CAS"
                ? StorageError.CasMismatch
                : reason switch
                {
                    "No data." => StorageError.DoesNotExist,
                    "Post save.Cannot create.Data present." => StorageError.CasMismatch,
                    "Negative value is not allowed." => StorageError.NegativeInitialValue,
                    _ => unknown,
                };
            return outcome.Fail(new(error, reason));
        }
        catch (Exception e)
        {
            return outcome.Fail(new(
                StorageError.InternalError, "Could not deserialize standard storage response.", exception: e));
        }
    }

    /// <summary>A request for one blob. A refusal of it may come with an error status.</summary>
    private async Task<T> Ask<T>(
        BlobId blobId, BlobType type, WebMethod method, string query, Members? payload, Outcome<Members, T> outcome,
        StorageError unknown = StorageError.Unknown)
    {
        if (Check(blobId.BlobName) is { } problem)
            return outcome.Fail(problem);
        var result = await Send(
            $"{ToWord(type)}/{Uri.EscapeDataString(blobId.BlobName)}/user/{blobId.UserId}{query}", method, payload);
        // Without a parsed value the raw text is tried, because the body of an error status can
        // still hold the entry that says why. Anything but a JSON object ends up as null here.
        var reply = result.ResponseValue ?? Json.Deserialize(result.Response?.Text) as Members;
        return reply is null ? Fail("Response data was not JSON.")
            : reply.GetDictionary("data", null) is { } data ? Read(data, blobId, outcome, unknown)
            : Fail("Could not deserialize standard storage response.");

        // The error of the request goes along as the inner error, so its cause isn't lost behind
        // the general message.
        T Fail(string message) => outcome.Fail(new(StorageError.InternalError, message, result.ErrorInfo));
    }

    /// <summary>A read of blobs with names and owners of their own.</summary>
    private Task<TAll> AskForAll<T, TAll>(
        IEnumerable<BlobId> blobIds, string kind, string? query, Outcome<Members, T> outcome,
        Outcome<Dictionary<BlobId, T>, TAll> all)
    {
        // Copied once, because the ids are walked several times: for both lists of the payload,
        // for the check of the names and for reading the answer.
        BlobId[] blobs = [.. blobIds];
        // Both lists keep the order of blobs, so the same position in each stands for one blob.
        // Sorting one or dropping its duplicates would pair names with the wrong owners.
        return AskForAll(
            blobs, $"{kind}/users/get?non-combination=1{(query is null ? "" : $"&{query}")}",
            new() { ["ids"] = IdsOf(blobs), ["blob-names"] = blobs.Select(each => each.BlobName).ToList() },
            outcome, all);
    }

    /// <summary>The blobs of one name that several players have.</summary>
    private Task<TAll> AskForAll<T, TAll>(
        Pid[] pids, string blobName, BlobType type, string action, Func<List<string>, Members> payload,
        Outcome<Members, T> outcome, Outcome<Dictionary<BlobId, T>, TAll> all)
    {
        // The owners reach the payload in the order of pids, beside any list of values that the
        // caller adds.
        BlobId[] blobs = [.. pids.Select(each => new BlobId(each, blobName))];
        return AskForAll(
            blobs, $"{ToWord(type)}/{Uri.EscapeDataString(blobName)}/users/{action}", payload(IdsOf(blobs)), outcome,
            all);
    }

    /// <summary>What can't be read fails alone: the others may be deleted by now.</summary>
    private async Task<TAll> AskForAll<T, TAll>(
        BlobId[] blobs, string path, Members payload, Outcome<Members, T> outcome,
        Outcome<Dictionary<BlobId, T>, TAll> all)
    {
        // One bad name fails the whole request before it is sent.
        if (Check([.. blobs.Select(each => each.BlobName)]) is { } problem)
            return all.Fail(problem);
        var result = await Send(path, WebMethod.Post, payload);
        // Unlike in Ask, the body of a failed request isn't searched for reasons; all blobs fail
        // together.
        if (!result.IsSuccessful)
            return all.Fail(new(StorageError.InternalError, "Error communicating with service.", result.ErrorInfo));
        if (result.ResponseValue!.GetDictionary("data", null) is not { } data)
            return all.Fail(new(StorageError.InternalError, "Could not read data from multi blob get operation."));
        // Setting by key lets a blob be asked for twice: three ids of which two are equal give two
        // results, where Add would throw.
        var results = new Dictionary<BlobId, T>();
        foreach (var blob in blobs)
            results[blob] = Read(data, blob, outcome);
        return all.Read(results);
    }

    private static List<string> IdsOf(BlobId[] blobs) => [.. blobs.Select(each => $"{each.UserId}")];

    /// <summary>
    /// Gives null if the request may go out, otherwise an InternalError with the message of the
    /// failed checks. Either internal or user authentication is enough for a session.
    /// </summary>
    private ErrorInfo<StorageError>? Check(params ReadOnlySpan<string> names)
    {
        MultiPreconditions checks = default;
        checks.True(serviceClient.HasInternalAuth || serviceClient.HasUserAuth, "No session set for service calls.");
        foreach (var name in names)
        {
            if (checks.CheckForFailure(ServicesPreconditions.IsPathSegment(name, "blobName")))
                Preconditions.True(
                    Uri.EscapeDataString(name) == name, "Storage service does not support {0} strings containing "
                    + "characters from the URL-reserved set", "blobName");
        }
        return checks.IsSuccessful ? null : new(StorageError.InternalError, checks.ErrorMessage);
    }

    /// <summary>
    /// The path is inserted as it is, so callers must have escaped the blob name. Without a payload
    /// the body is null and not an empty wrapper.
    /// </summary>
    private Task<ServiceClientResult<Members>> Send(string path, WebMethod method, Members? payload) =>
        ServiceUtils.CallbackDisposeRequestOnSuccess(serviceClient.RequestJson(
            $"storage/v1/app/{settings.NorvoAppId}/{path}", method,
            payload is null ? null : new Members { ["payload"] = payload }));

    /// <summary>How a result is made of what came, or of what went wrong.</summary>
    private sealed record Outcome<TIn, TOut>(Func<TIn, TOut> Read, Func<ErrorInfo<StorageError>, TOut> Fail);
}
