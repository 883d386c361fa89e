/*
 * Shows one skin of a hero with its shard progress and puts it on when clicked. A click on a skin
 * that still lacks shards opens a message instead.
 */
namespace Game.UI;

public sealed class HeroSkinScrollItemView : SkinScrollItemView<HeroSkinData>
{
    [Authored]
    private Image _skinView = null!;

    /// <summary>
    /// Id 0 counts as unlocked without asking the account.
    /// </summary>
    private static bool IsUnlocked(HeroSkinData skin) =>
        skin.id.value == 0 || Account.Instance.IsHeroSkinUnlocked(skin.id);

    /// <summary>
    /// The requirement is a yes or no, so a single shard is enough.
    /// </summary>
    private static int GetNeeded(HeroSkinData skin) => skin.requiredShards ? 1 : 0;

    protected override void Fill(HeroSkinData skin)
    {
        Account account = Account.Instance;
        bool isNew = account.IsNewHeroSkin(skin.id);
        UiElements.Show(_skinView, skin.sprite);
        // The shard count is left empty for unlocked and for new skins, where progress no longer
        // matters.
        Show(
            skin.name,
            skin.rarity,
            IsUnlocked(skin) || isNew ? "" : GetShards(account.GetHeroSkinShards(skin.id), GetNeeded(skin)),
            isNew
        );
    }

    public override void OnClick()
    {
        if (Data is not HeroSkinData skin || UIManager.Instance.IsBusy)
            return;
        Account account = Account.Instance;
        // All three conditions must hold for the message, so test mode skips it. A click on the
        // skin already worn does nothing.
        if (
            account.GetHeroSkinShards(skin.id) < GetNeeded(skin)
            && !IsUnlocked(skin)
            && !LocalSettings.Instance.TestMode
        )
            UIManager.Instance.NotEnoughShardsToBuy(skin.name, false, default, skin.rarity);
        else if (account.GetSelectedHeroSkin(skin.heroId) != skin.id)
            Choose((done, failed) => account.ChangeHeroSkin(skin.id, skin.heroId, done, failed));
    }
}
