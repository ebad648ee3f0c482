namespace LocalBackend.Requests;

/// <summary>Ends a request with an error; nothing of what it did is kept.</summary>
internal sealed class Refusal(int status, string name, string message) : Exception(message)
{
    public Answer Answer => Answer.Error(status, name, Message);

    public static Refusal BadRequest(string message) => new(400, "bad_request", message);
}
