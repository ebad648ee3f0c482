using System.Collections.Concurrent;

namespace Engine;

/// <summary>Roboto in its weights from 400 to 900. Each face is loaded when it is first asked for.</summary>
public static class Fonts
{
    private static readonly string[] Weights = ["Regular", "Medium", "SemiBold", "Bold", "ExtraBold", "Black"];
    private static readonly ConcurrentDictionary<string, FontFace> Faces = new();

    /// <summary>The face of the nearest weight.</summary>
    public static FontFace Get(int weight, bool italic = false)
    {
        var name = Weights[Math.Clamp((weight - 350) / 100, 0, Weights.Length - 1)];
        if (italic)
            name = name == "Regular" ? "Italic" : name + "Italic";
        return Faces.GetOrAdd(name, static name => new(Content.PathTo($"fonts/Roboto-{name}.ttf")));
    }
}
