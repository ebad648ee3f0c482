namespace LocalBackend.Requests;

/// <param name="Method">Null stands for any.</param>
/// <param name="Parts">Of the path; one in braces stands for anything, and <c>**</c> for all that follows.</param>
/// <param name="IsFile">Any program on this machine may have it, not only the game.</param>
internal sealed record Route(
    IService Service, string? Method, string[] Parts, Func<Request, Answer> Answer, bool IsFile)
{
    public bool Fits(string method, string[] path)
    {
        if (Method is not null && Method != method)
            return false;
        for (var index = 0; index < Parts.Length; index++)
        {
            if (Parts[index] == "**")
                return true;
            if (index == path.Length || (Parts[index] is not ['{', ..] && Parts[index] != path[index]))
                return false;
        }
        return Parts.Length == path.Length;
    }
}
