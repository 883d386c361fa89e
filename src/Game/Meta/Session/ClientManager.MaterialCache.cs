/*
 * Keeps one copied material per type, source material and texture, so that models which agree in
 * these three share a copy.
 */
namespace Game;

public sealed partial class ClientManager
{
    public enum MaterialType
    {
        LocalBattleIngameWeapons,
        LocalBattleIngameCharacter,
        WeaponsOutline,
        EnemyBaseMaterial,
        EnemyOutlineMaterial,
        Count,
    }

    private readonly Dictionary<(MaterialType, Material, Texture?), Material> _materialCache = [];

    /// <summary>Returns a shared copy for each pair of material and texture. The caller assigns the texture.</summary>
    public Material GetMaterialCache(
        MaterialType type,
        Model renderer,
        Texture? skinTexture,
        Material? copyFrom = null
    )
    {
        Material shared = renderer.SharedMaterials[0];
        // The key leaves out copyFrom, which therefore counts only when the copy is made; later
        // calls with the same key get the existing copy whatever they pass.
        if (!_materialCache.TryGetValue((type, shared, skinTexture), out Material? copy))
            _materialCache[(type, shared, skinTexture)] = copy = (copyFrom ?? shared).Copy();
        return copy;
    }

    public void ClearMaterialCache() => _materialCache.Clear();
}
