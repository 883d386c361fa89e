namespace Game;

public sealed class HeroIdEnum : AbstractEnum
{
    /// <summary>Removes the heroes that are listed in the developer settings.</summary>
    public void RemoveSkirmaroHeroSkins() =>
        elements.RemoveAll(e => DebugConfig.Instance.skirmaroCharacterIds.Contains(new(e.value)));

    /// <summary>Removes heroes that are in neither the catalogue nor the roster.</summary>
    public void RemoveUnusedHeroSkins() =>
        KeepOnly(
            GameDataConfig.Instance.heroes.Select(hero => hero.id.value),
            GameConfig.Instance.heroes.Select(hero => hero.id.value)
        );
}
