using Game.Meta;

namespace Game;

/// <summary>Skins, weapon models and hats to be loaded; ids and assets have the same order.</summary>
internal sealed class CharacterLooks
{
    public readonly List<int> skinIds = [];
    public readonly List<HeroSkinAssets> skins = [];
    public readonly List<int> weaponIds = [];
    public readonly List<WeaponGeometryAssets> weapons = [];
    public readonly List<int> hatIds = [];
    public readonly List<HatAsset> hats = [];

    /// <summary>Those of <see cref="weaponIds"/> that are somebody's primary weapon.</summary>
    public readonly List<int> primaryWeaponIds = [];

    public static CharacterLooks Of(MatchInfo match)
    {
        CharacterLooks looks = new();
        foreach (PlayerData.Preset preset in match.players.SelectMany(player => player.presets))
        {
            looks.AddHat(preset.VanityHat);
            looks.AddSkin(preset.Hero?.SkinId ?? 0);
            looks.AddWeapon(preset.PrimaryWeapon?.Id, true);
            looks.AddWeapon(preset.SecondaryWeapon?.Id, false);
        }
        return looks;
    }

    public static CharacterLooks OfAccount()
    {
        CharacterLooks looks = new();
        foreach (Account.Preset preset in Account.Instance.Presets)
        {
            looks.AddSkin(Account.Instance.GetSelectedHeroSkin(preset.heroId).value);
            HeroData? hero = GameDataConfig.Instance.GetHero(preset.heroId);
            looks.AddWeapon(hero?.firstWeapon.value, true);
            looks.AddWeapon(hero?.secondWeapon.value, false);
        }
        return looks;
    }

    private void AddSkin(int id)
    {
        if (GameDataConfig.Instance.GetHeroSkin(id)?.asset is not { } asset)
            return;
        skinIds.Add(id);
        skins.Add(new(asset.assets.HeroMaterial, asset.assets.HeroMaterialForUi));
    }

    private void AddWeapon(int? id, bool isPrimary)
    {
        if (
            GameDataConfig.Instance.GetWeapon(id ?? 0) is not { } weapon
            || GameDataConfig.Instance.GetWeaponGeometry(weapon.geometryId) is not { } geometry
        )
            return;
        weaponIds.Add(geometry.id.value);
        weapons.Add(geometry.assets);
        if (isPrimary)
            primaryWeaponIds.Add(geometry.id.value);
    }

    private void AddHat(int id)
    {
        if (VanitySkinsConfig.Instance.GetHat(new(id)) is not { } hat)
            return;
        hatIds.Add(id);
        hats.Add(hat.assets);
    }
}
