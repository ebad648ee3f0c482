/*
 * Keeps the skins in one list, which may hold nulls until GetSkins removes them and returns that
 * same list, not a copy.
 */
namespace Norvo.GameEngine.UI.Skinning;

/// <summary>All skins.</summary>
public class JGUISkinList
{
    public List<JGUISkinAbstract?> Skins { get; set; } = [];

    public void AddNewSkin(JGUISkinAbstract skin) => Skins.Add(skin);

    public List<JGUISkinAbstract?> GetSkins()
    {
        Skins.RemoveAll(skin => skin is null);
        return Skins;
    }

    public void RemoveSkin(JGUISkinAbstract skin) => Skins.Remove(skin);

    /// <summary>
    /// The skin that bears the name counts too, hence more than 1.
    /// </summary>
    public bool IsSkinDuplicated(string? skinName) => GetSkins().Count(skin => skin!.Name == skinName) > 1;
}
