namespace Game.UI2;

/// <summary>The hats of a hero.</summary>
public sealed class SkinsScreenHatsTab : SkinsTab
{
    private static readonly VanityItemData Nothing = new() { name = "skins_no_hat" };

    private HeroId Hero => Screen.HeroData!.id;

    protected override int Worn => Account.Instance.GetHeroVanity_Hat(Hero).value;

    protected override void FillSkins()
    {
        ClearList();
        Nothing.sprite = UiKit.Sprite("Hat");
        AddCard(0, ItemRarity.Common, (card, clicked) => card.SetVanityItemData(Nothing, clicked, true));
        foreach (
            VanityItemData hat in UnlockedFirst(
                VanityItemsConfig.Instance.items.OrderBy(hat => hat.id.value),
                IsUnlocked
            )
        )
            AddCard(hat.id.value, hat.rarity, (card, clicked) =>
                card.SetVanityItemData(hat, clicked, IsUnlocked(hat))
            );
    }

    private static bool IsUnlocked(VanityItemData hat) =>
        Account.Instance.GetVanityItem(hat.id) is { isUnlocked: true };

    protected override void Preview(int id, bool isFirst) =>
        Screen.SetSelectedHat(Account.Instance.GetSelectedHeroSkin(Hero), new(isFirst ? Worn : id), isFirst);

    protected override void Equip(int id, Action success, Action failure) =>
        Account.Instance.SetHeroVanity(Hero, new(id), success, _ => failure());

    protected override (VanityItemType Type, string? Name) Describe(int id) =>
        (VanityItemType.Hat, new VanityItemId(id).GetName());
}
