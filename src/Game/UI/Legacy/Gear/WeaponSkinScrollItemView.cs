/*
 * Shows a weapon skin in a row and selects it on click. Fill derives the shard text from the clan,
 * the unlock state and the shard count. OnClick applies a similar test, then clears the clan's new
 * mark and asks the account for the change through Choose.
 */
using static Game.ClansConfig;

namespace Game.UI;

/// <summary>A weapon skin. Skins owned by the clan can be used without shards.</summary>
public sealed class WeaponSkinScrollItemView : SkinScrollItemView<WeaponSkinData>
{
    [Authored]
    private SkinView.SkinElement[] _skinViews = [];

    internal static bool IsFromClan(WeaponSkinId skin, WeaponClass weapon) =>
        !Clan.IsEmpty && Clan.HasItem(skin.value, ClanShopItem.Type.WeaponSkin, weapon);

    private static WeaponClass GetClass(WeaponSkinData skin) =>
        GameDataConfig.Instance.GetWeapon(skin.weaponId)?.classType ?? default;

    /// <summary>
    /// Id 0 counts as unlocked without asking the account.
    /// </summary>
    private static bool IsUnlocked(WeaponSkinData skin) =>
        skin.id.value == 0 || Account.Instance.IsWeaponSkinUnlocked(skin.id);

    protected override void Fill(WeaponSkinData skin)
    {
        Account account = Account.Instance;
        WeaponClass weapon = GetClass(skin);
        SkinView.Show(_skinViews, skin);
        // The clan wins: its label replaces the count even for a locked skin. Unlocked and useless
        // skins show nothing.
        string shards =
            IsFromClan(skin.id, weapon)
                ? TextsManager.GetText(UIConfig.Instance.GetRarityColorSet(ItemRarity.Clan).localizationKey)
            : !IsUnlocked(skin) && !account.IsWeaponSkinUseless(skin.id)
                ? GetShards(account.GetWeaponSkinShards(skin.id), skin.requiredShards)
            : "";
        Show(
            skin.name,
            skin.rarity,
            shards,
            account.IsNewWeaponSkin(skin.id) || !Clan.IsEmpty && Clan.IsNewClanWeaponSkin(skin.id, weapon)
        );
    }

    public override void OnClick()
    {
        if (Data is not WeaponSkinData skin || UIManager.Instance.IsBusy)
            return;
        Account account = Account.Instance;
        WeaponClass weapon = GetClass(skin);
        // Refuses only if every way in fails: with 4 of 10 shards it takes the clan, an earlier
        // unlock or test mode to go on.
        if (
            !IsFromClan(skin.id, weapon)
            && account.GetWeaponSkinShards(skin.id) < skin.requiredShards
            && !IsUnlocked(skin)
            && !LocalSettings.Instance.TestMode
        )
        {
            UIManager.Instance.NotEnoughShardsToBuy(skin.name, false, default, skin.rarity);
            return;
        }
        if (!Clan.IsEmpty)
            Clan.SetClanWeaponSkinIsNotNew(skin.id, weapon, true);
        // The skin already selected needs no request.
        if (account.GetSelectedWeaponSkin(skin.weaponId) != skin.id)
            Choose((done, failed) => account.ChangeWeaponSkin(skin.weaponId, skin.id, done, failed));
    }
}
