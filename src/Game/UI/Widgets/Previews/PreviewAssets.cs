namespace Game.UI;

/// <summary>Loads the assets for previews of heroes in three steps: skins, weapons, hats.</summary>
internal sealed class PreviewAssets
{
    public List<HeroSkinAssetLoaded> Skins = [];
    public readonly Dictionary<WeaponId, WeaponGeometryAssetLoaded> Weapons = [];
    public readonly Dictionary<VanityItemId, HatAssetsLoaded> Hats = [];

    public static void Load(
        IReadOnlyList<CharacterRenderer.Character?> characters,
        AssetLoadContext? context,
        Action<PreviewAssets> done
    )
    {
        GameDataConfig data = GameDataConfig.Instance;
        AssetManager manager = AssetManager.Instance;
        PreviewAssets assets = new();
        List<HeroSkinAssets> skins = [];
        List<(WeaponId Id, WeaponGeometryAssets Names)> weapons = [];
        List<(VanityItemId Id, HatAsset Names)> hats = [];
        foreach (CharacterRenderer.Character? character in characters)
        {
            skins.Add(
                character == null
                    ? new("", "")
                    : data.GetHeroSkin(character.heroSkinId)?.asset?.assets ?? new("", "")
            );
            if (character == null)
                continue;
            AddWeapon(character.primaryWeaponId);
            AddWeapon(character.secondaryWeaponId);
            if (VanitySkinsConfig.Instance.GetHat(character.hatSkinId) is { } hat)
                hats.Add((character.hatSkinId, hat.assets));
        }
        manager.LoadHeroSkinAssets(context, skins, LoadWeapons);

        void AddWeapon(WeaponId id)
        {
            if (data.GetWeapon(id) is { } weapon && data.GetWeaponGeometry(weapon.geometryId) is { } geometry)
                weapons.Add((id, geometry.assets));
        }

        void LoadWeapons(List<HeroSkinAssetLoaded> loaded)
        {
            assets.Skins = loaded;
            if (weapons.Count == 0)
                LoadHats([]);
            else
                manager.LoadWeaponGeometryAssets(context, [.. weapons.Select(w => w.Names)], LoadHats);
        }

        void LoadHats(List<WeaponGeometryAssetLoaded> loaded)
        {
            for (int i = 0; i < loaded.Count; i++)
                assets.Weapons[weapons[i].Id] = loaded[i];
            if (hats.Count == 0)
                Finish([]);
            else
                manager.LoadHatAssets(context, [.. hats.Select(h => h.Names)], Finish);
        }

        void Finish(List<HatAssetsLoaded> loaded)
        {
            for (int i = 0; i < loaded.Count; i++)
                assets.Hats[hats[i].Id] = loaded[i];
            done(assets);
        }
    }
}
