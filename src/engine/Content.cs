namespace Engine;

/// <summary>The files that come with the program: art, fonts, sounds, texts.</summary>
public static class Content
{
    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>The full path of a file given as <c>fonts/OFL.txt</c>.</summary>
    public static string PathTo(string file) => Path.Combine(Folder, file);
}
