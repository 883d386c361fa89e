namespace Game;

public sealed class HeroSkinIdEnum : AbstractEnum
{
    /// <summary>Drops the skins that the developers' settings list.</summary>
    public void RemoveSkirmaroHeroSkins() =>
        elements.RemoveAll(e => DebugConfig.Instance.skirmaroCharacterSkinIds.Contains(new(e.value)));

    /// <summary>Keeps the skins of catalogue and roster.</summary>
    public void RemoveUnusedHeroSkins() =>
        KeepOnly(
            GameDataConfig.Instance.heroSkins.Select(skin => skin.id.value),
            GameConfig.Instance.heroes.SelectMany(hero => hero.skins).Select(id => id.value)
        );
}
