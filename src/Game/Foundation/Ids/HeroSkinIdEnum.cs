namespace Game;

public sealed class HeroSkinIdEnum : AbstractEnum
{
    /// <summary>Removes the skins that are listed in the developer settings.</summary>
    public void RemoveSkirmaroHeroSkins() =>
        elements.RemoveAll(e => DebugConfig.Instance.skirmaroCharacterSkinIds.Contains(new(e.value)));

    /// <summary>Removes skins that are in neither the catalogue nor the roster.</summary>
    public void RemoveUnusedHeroSkins() =>
        KeepOnly(
            GameDataConfig.Instance.heroSkins.Select(skin => skin.id.value),
            GameConfig.Instance.heroes.SelectMany(hero => hero.skins).Select(id => id.value)
        );
}
