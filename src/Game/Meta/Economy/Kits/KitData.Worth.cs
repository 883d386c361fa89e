namespace Game;

// Decides whether a kit is shown to this player.
public sealed partial class KitData
{
    /// <param name="inShop">True if the shop itself lists the kit.</param>
    public bool ShouldShow(bool inShop = false)
    {
        Account account = Account.Instance;
        if (type == Type.GroupHeroShards)
            return account.IsHeroUnlocked(heroId) && !account.IsHeroUseless(heroId);
        return !(isOneTime && account.WasKitPurchased(id))
            && !isDisabledBySale
            && account.AccountLevel >= minPlayerLevel
            && !IsUseless(itemsListId, inShop);
    }

    /// <summary>
    /// True if the player would gain nothing from the list. If it contains a weapon, the first one alone decides.
    /// </summary>
    public static bool IsUseless(KitItemsListId listId, bool inShop, int depth = 0)
    {
        const int MaxDepth = 8;
        if (KitsConfig.Instance.GetKitItemsListData(listId) is not { } list || depth > MaxDepth)
            return true;
        Account account = Account.Instance;
        foreach (KitItemsListData.Item item in list.items)
        {
            if (item.type == KitRewardType.Weapon)
                return GameConfig.Instance.GetWeapon(item.weaponId) == null
                    || account.IsWeaponUnlocked(item.weaponId)
                    || account.IsWeaponUseless(item.weaponId);
            bool isUseless = item.type switch
            {
                KitRewardType.ItemsList => IsUseless(item.itemsList, inShop, depth + 1),
                KitRewardType.Ability => account.IsAbilityUnlocked(item.abilityId),
                KitRewardType.Hero or KitRewardType.HeroShards => account.IsHeroUseless(item.heroId),
                KitRewardType.WeaponSkin => account.IsWeaponSkinUseless(item.weaponSkinId),
                KitRewardType.Avatar => account.IsAvatarUseless(item.avatarId),
                KitRewardType.HeroSkin => account.IsHeroSkinUseless(item.heroSkinId),
                KitRewardType.HeroRarityShards => account.AreAllHeroesUseless(item.rarity),
                KitRewardType.ClubPass => !inShop && account.HasPremium,
                KitRewardType.ClanPointDoublers => Clan.IsEmpty
                    || LaunchParams.Offline
                    || Meta.ServerConnection.Instance.OrNull() is not { IsUseless: false },
                _ => false,
            };
            if (!isUseless)
                return false;
        }
        return true;
    }
}
