namespace Game.UI2;

/// <summary>The skins of a hero.</summary>
public sealed class SkinsScreenCharacterSkinsTab : SkinsTab
{
    private HeroId Hero => Screen.HeroData!.id;

    protected override int Worn => Account.Instance.GetSelectedHeroSkin(Hero).value;

    protected override void FillSkins()
    {
        ClearList();
        Account account = Account.Instance;
        foreach (
            HeroSkinData skin in UnlockedFirst(
                (GameConfig.Instance.GetHero(Hero)?.skins ?? [])
                    .Select(GameDataConfig.Instance.GetHeroSkin)
                    .OfType<HeroSkinData>()
                    .OrderBy(skin => skin.rarity),
                skin => account.IsHeroSkinUnlocked(skin.id)
            )
        )
            AddCard(skin.id.value, skin.rarity, (card, clicked) =>
                card.SetSkinData(skin, clicked, account.IsHeroSkinUnlocked(skin.id))
            );
    }

    protected override void Preview(int id, bool isFirst)
    {
        if (isFirst)
            Screen.SetSelectedHat(new(Worn), Account.Instance.GetHeroVanity_Hat(Hero), true);
        else
            Screen.SetSelectedHeroSkin(new(id));
    }

    protected override void Equip(int id, Action success, Action failure) =>
        Account.Instance.ChangeHeroSkin(new(id), Hero, success, failure);

    protected override (VanityItemType Type, string? Name) Describe(int id) =>
        (VanityItemType.HeroSkin, new HeroSkinId(id).GetName());
}
