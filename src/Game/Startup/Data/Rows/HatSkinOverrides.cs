/*
 * Wraps the list that VanityItemSkinData.GetSkinOverride searches for the first entry of a hero
 * skin.
 */
namespace Game;

public sealed class HatSkinOverrides
{
    public List<HatSkinOverride> List = [];
}
