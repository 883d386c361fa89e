namespace Game;

/// <summary>
/// Skins and weapons of the player's own heroes, used as placeholders if those of a match are not loaded in time.
/// </summary>
internal sealed class OptimizationContext(CharacterLooks wanted, CharacterLooks own)
{
    public CharacterLooks Own => own;
    public Dictionary<int, HeroSkinAssetLoaded> HeroSkinAssetsCacheLowSpec { get; } = [];
    public Dictionary<int, WeaponGeometryAssetLoaded> WeaponGeometryAssetsCacheLowSpec { get; } = [];

    public void Apply(
        Dictionary<int, HeroSkinAssetLoaded> skins,
        Dictionary<int, WeaponGeometryAssetLoaded> weapons
    )
    {
        Substitute(skins, wanted.skinIds, HeroSkinAssetsCacheLowSpec, own.skinIds);
        Substitute(weapons, wanted.weaponIds, WeaponGeometryAssetsCacheLowSpec, own.primaryWeaponIds);
    }

    /// <summary>
    /// Assigns the substitutes in turn, starting with the second. Without any, an entry is left unchanged.
    /// </summary>
    internal static void Substitute<T>(
        Dictionary<int, T> cache,
        List<int> wanted,
        Dictionary<int, T> own,
        List<int> substitutes
    )
    {
        int turn = 0;
        foreach (int id in wanted)
            if (
                own.TryGetValue(id, out T? look)
                || substitutes.Count > 0 && own.TryGetValue(substitutes[++turn % substitutes.Count], out look)
            )
                cache[id] = look;
    }
}
