namespace LocalBackend.Requests;

/// <summary>Answers what is no other service's. It comes last.</summary>
internal sealed class RootService : IService
{
    public string Name => "root";

    public void Map(Routes routes)
    {
        routes.File("", _ => Status.Success([]));
        routes.Otherwise("", _ => throw new Refusal(404, "not_found", "There is nothing at this address."));
    }
}
