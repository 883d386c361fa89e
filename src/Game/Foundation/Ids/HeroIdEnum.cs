namespace Game;

public sealed class HeroIdEnum : AbstractEnum
{
    /// <summary>Drops the heroes that the developers' settings list.</summary>
    public void RemoveSkirmaroHeroSkins() =>
        elements.RemoveAll(e => DebugConfig.Instance.skirmaroCharacterIds.Contains(new(e.value)));

    /// <summary>Keeps the heroes of catalogue and roster.</summary>
    public void RemoveUnusedHeroSkins() =>
        KeepOnly(
            GameDataConfig.Instance.heroes.Select(hero => hero.id.value),
            GameConfig.Instance.heroes.Select(hero => hero.id.value)
        );
}
