using Game.Meta;
using MetaItemType = Game.QuestData.Counter.MetaItemType;

namespace Game;

// Weapons, heroes and abilities are upgraded at the catalogue's price, whatever price the client requests. If the
// balance is too low, it is reduced to 0.
internal sealed partial class OfflineServer
{
    private bool TryUpgrade(AbstractRequest request)
    {
        switch (request)
        {
            case BuyItemLevelRequest weapon:
                return Fill(
                    Answer(weapon),
                    account,
                    Upgrade(weapon) ? BuyResultType.Success : BuyResultType.ItemNotPurchasable
                );
            case UnlockShardedItemLevelRequest hero:
                return Fill(
                    Answer(hero),
                    account,
                    Upgrade(hero)
                        ? UnlockShardedItemLevelResultType.Success
                        : UnlockShardedItemLevelResultType.AlreadyUnlocked
                );
            case BuyAbilityRequest ability:
                Pay(ability.priceType, ability.price);
                GetAbility(ability.abilityId).isUnlocked = true;
                return Fill(Answer(ability), account, BuyResultType.Success);
            case UpgradeAbilityRequest ability:
                return Fill(
                    Answer(ability),
                    account,
                    Upgrade(ability) ? BuyResultType.Success : BuyResultType.ItemNotPurchasable
                );
            default:
                return false;
        }
    }

    /// <returns>False if the item already has its maximum level. The same applies to the overloads below.</returns>
    private bool Upgrade(BuyItemLevelRequest request)
    {
        Meta.Account.OwnedWeapon weapon = GetWeapon(request.itemId);
        if (
            GameDataConfig.Instance.GetWeapon(request.itemId)?.upgrades.ElementAtOrDefault(weapon.level)
            is not { } step
        )
            return false;
        Pay(request.priceType, request.priceType == PriceType.Soft ? step.softPrice : step.hardPrice);
        weapon.level++;
        CountUpgrade(MetaItemType.Weapon);
        return true;
    }

    private bool Upgrade(UnlockShardedItemLevelRequest request)
    {
        Meta.Account.Hero hero = GetHero(request.itemId.value);
        if (GameDataConfig.Instance.GetHero(request.itemId)?.upgrades.ElementAtOrDefault(hero.level) == null)
            return false;
        hero.level++;
        CountUpgrade(MetaItemType.Hero);
        CountMedals();
        return true;
    }

    private bool Upgrade(UpgradeAbilityRequest request)
    {
        AbilityData.Upgrade.Level? step = AbilitiesConfig
            .Instance.GetAbility(request.abilityId)
            ?.upgrades.FirstOrDefault(upgrade => upgrade.id == request.upgradeId)
            ?.levels.ElementAtOrDefault(request.level - 1);
        if (step == null)
            return false;
        Pay(request.priceType, request.priceType == PriceType.Soft ? step.softPrice : step.hardPrice);
        Meta.Account.Ability ability = GetAbility(request.abilityId);
        if (Array.Find(ability.upgrades, upgrade => upgrade.id == request.upgradeId) is not { } known)
            ability.upgrades = [.. ability.upgrades, known = new() { id = request.upgradeId }];
        known.level = request.level;
        return true;
    }

    /// <summary>The balance never becomes negative.</summary>
    private void Pay(PriceType type, long price)
    {
        ref long balance = ref account.hardCurrency;
        if (type == PriceType.Soft)
            balance = ref account.softCurrency;
        balance = Math.Max(0, balance - price);
    }

    private Meta.Account.OwnedWeapon GetWeapon(WeaponId id)
    {
        if (GameConfig.Instance.GetSecondaryWeapon(id) != null)
            return Get(
                ref account.secondaryWeapons,
                weapon => weapon.id == id.value,
                () => new() { id = id.value }
            );
        return Get(
            ref account.primaryWeapons,
            weapon => weapon.id == id.value,
            () => new() { id = id.value }
        );
    }

    private Meta.Account.Ability GetAbility(AbilityId id) =>
        Get(ref account.abilities, ability => ability.id == id.value, () => new() { id = id.value });

    private static T Get<T>(ref T[] items, Predicate<T> isWanted, Func<T> make)
    {
        if (Array.Find(items, isWanted) is { } known)
            return known;
        T added = make();
        items = [.. items, added];
        return added;
    }

    private bool TryEquip(AbstractRequest request)
    {
        switch (request)
        {
            case UpdatePresetsRequest choice:
                account.activePreset = (byte)choice.activePreset;
                account.presets =
                [
                    .. choice.presets.Select(preset => new Meta.Account.Preset
                    {
                        primaryWeaponId = preset.primaryWeaponId.value,
                        secondaryWeaponId = preset.secondaryWeaponId.value,
                        firstAbilityId = preset.firstAbilityId.value,
                        secondAbilityId = preset.secondAbilityId.value,
                        heroId = preset.heroId.value,
                    }),
                ];
                return Fill(Answer(choice), account, UpdatePresetsRequest.ResultType.Success);
            case SetHeroVanityRequest vanity:
                bool isOwned =
                    vanity.vanityItemId.value == 0
                    || Array.Exists(account.vanityItems, item =>
                        item.id == vanity.vanityItemId.value && item.isUnlocked
                    );
                if (isOwned)
                    GetHero(vanity.heroId.value).vanity_hat = vanity.vanityItemId.value;
                return Fill(
                    Answer(vanity),
                    account,
                    isOwned
                        ? SetHeroVanityRequest.ResultType.Success
                        : SetHeroVanityRequest.ResultType.InvalidRequest
                );
            case ChangeSelectedEmojiRequest emoji:
                account.selectedEmoji =
                [
                    emoji.itemIdForSlot1.value,
                    emoji.itemIdForSlot2.value,
                    emoji.itemIdForSlot3.value,
                    emoji.itemIdForSlot4.value,
                    emoji.itemIdForSlot5.value,
                    emoji.itemIdForSlot6.value,
                ];
                return Fill(Answer(emoji), account, default);
            case ChangeHeroEquipItemRequest equip:
                return Equip(equip);
            case SellEquipItemRequest sale:
                return Fill(Answer(sale), account, Sell(sale));
            default:
                return false;
        }
    }

    /// <summary>Equipped items are removed from the inventory.</summary>
    private bool Equip(ChangeHeroEquipItemRequest request)
    {
        ChangeHeroEquipItemRequest.Response answer = Answer(request);
        answer.account = account;
        EquipItemId[] items =
        [
            request.itemIdForSlot1,
            request.itemIdForSlot2,
            request.itemIdForSlot3,
            request.itemIdForSlot4,
        ];
        Meta.Account.Hero hero = GetHero(request.heroId.value);
        int[] worn = GetWornItems(hero);
        // The slot of an item that an update has removed looks empty, so the item returns to the inventory.
        for (int i = 0; i < items.Length; i++)
            if (worn.Contains(items[i].value) && EquipConfig.Instance.GetItem(items[i]) == null)
                items[i] = default;
        if (
            !Account.Instance.CanUseItemsForHero(request.heroId, items, out answer.errorType, out answer.slot)
            || (answer.slot = Array.FindIndex(items, item => !IsOwned(item.value))) >= 0
        )
        {
            answer.result = ChangeHeroEquipItemRequest.ChangeHeroEquipItemResultType.Error;
            return true;
        }
        answer.slot = 0;
        foreach (int id in worn)
            GetStock(id).count++;
        foreach (EquipItemId item in items)
            GetStock(item.value).count--;
        hero.item_slot_1 = items[0].value;
        hero.item_slot_2 = items[1].value;
        hero.item_slot_3 = items[2].value;
        hero.item_slot_4 = items[3].value;
        return true;

        bool IsOwned(int id) => id == 0 || worn.Contains(id) || GetStock(id).count > 0;
    }

    /// <summary>
    /// Migrates accounts of older versions, which also counted equipped items as part of the inventory. Players keep
    /// equipped items even if the inventory contained fewer.
    /// </summary>
    public void TakeWornItemsFromStock()
    {
        foreach (int id in account.heroes.SelectMany(GetWornItems))
            GetStock(id).count = Math.Max(0, GetStock(id).count - 1);
    }

    private static int[] GetWornItems(Meta.Account.Hero hero) =>
        [hero.item_slot_1, hero.item_slot_2, hero.item_slot_3, hero.item_slot_4];

    /// <summary>Id 0 is an empty slot.</summary>
    private Meta.Account.EquipItem GetStock(int id) =>
        id == 0 ? new() : Get(ref account.equipItems, item => item.id == id, () => new() { id = id });

    private SellEquipItemRequest.SellItemResultType Sell(SellEquipItemRequest request)
    {
        if (EquipConfig.Instance.GetItem(request.itemId) is not { } item)
            return SellEquipItemRequest.SellItemResultType.Error;
        Meta.Account.EquipItem stock = GetStock(item.id.value);
        if (stock.count < 1)
            return SellEquipItemRequest.SellItemResultType.ErrorNoEquipItem;
        if (item.softSellPrice != request.softPrice)
            return SellEquipItemRequest.SellItemResultType.ErrorPriceMismatch;
        stock.count--;
        Earn(item.softSellPrice, 0);
        return SellEquipItemRequest.SellItemResultType.Success;
    }
}
