/*
 * Finds the hat of a vanity item in two steps, from the item to its hatSkinId to the hat row, with
 * null if either row is missing.
 */
namespace Game;

public sealed class VanitySkinsConfig : ConfigSingleton<VanitySkinsConfig>
{
    public HatSkinData[] hats = [];

    private readonly IdTable<HatSkinData, HatSkinIdEnum> _hatCache = new(row => row.id.value);

    public HatSkinData? GetHat(VanityItemId item) =>
        VanityItemsConfig.Instance.GetItem(item) is { } row ? _hatCache.Get(row.hatSkinId.value, hats) : null;
}
