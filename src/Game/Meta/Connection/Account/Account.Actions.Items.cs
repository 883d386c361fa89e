using Game.Meta;
using EquipError = Game.Meta.ChangeHeroEquipItemRequest.ChangeHeroEquipItemResultErrorType;

namespace Game;

// Purchases, upgrades, equipment and presets.
public partial class Account
{
    public virtual void UpdatePresets(
        int activePreset,
        Action? success,
        Action<UpdatePresetsRequest.ResultType?>? failure
    ) => UpdatePresets(activePreset, stored._presets, success, failure);

    public virtual void UpdatePresets(
        int activePreset,
        List<Preset> presets,
        Action? success,
        Action<UpdatePresetsRequest.ResultType?>? failure
    )
    {
        List<HeroId> leaving = GetHeroesLeavingPresets(presets);
        Ask(
            new UpdatePresetsRequest
            {
                activePreset = activePreset,
                presets = [.. ReplacePresetDataWithHeroBoundItems(presets)],
            },
            answer =>
            {
                if (answer.IsSuccess)
                    LocalSettings.Instance.ActivePreset = answer.account.activePreset;
                Init(answer.account, true);
                if (answer.IsSuccess)
                {
                    success?.Invoke();
                    AssetManager.Instance.OnPlayerPresetsChanged(leaving);
                }
                else
                    failure?.Invoke(answer.result);
            },
            () => failure?.Invoke(null)
        );
    }

    private List<HeroId> GetHeroesLeavingPresets(List<Preset> presets)
    {
        List<HeroId> leaving = [.. stored._presets.Select(preset => preset.heroId)];
        foreach (Preset preset in presets)
            leaving.Remove(preset.heroId);
        return leaving;
    }

    public virtual void ChangeHeroEquipItems(
        HeroId heroId,
        EquipItemId slot1,
        EquipItemId slot2,
        EquipItemId slot3,
        EquipItemId slot4,
        Action? success,
        Action<EquipError>? failure
    ) =>
        Ask(
            new ChangeHeroEquipItemRequest
            {
                heroId = heroId,
                itemIdForSlot1 = slot1,
                itemIdForSlot2 = slot2,
                itemIdForSlot3 = slot3,
                itemIdForSlot4 = slot4,
            },
            answer =>
            {
                Init(answer.account, false);
                if (answer.result == ChangeHeroEquipItemRequest.ChangeHeroEquipItemResultType.Success)
                {
                    Finish(success);
                    return;
                }
                Logger.LogError(
                    $"ChangeHeroEquipItemRequest failed: {answer.result}; {answer.errorType} slot {answer.slot}"
                );
                failure?.Invoke(answer.errorType);
            },
            () =>
            {
                Logger.LogError("ChangeHeroEquipItemRequest failed: (unknown reason)");
                failure?.Invoke(EquipError.UnknownError);
            }
        );

    public virtual void SellEquipItems(
        EquipItemId itemId,
        int softPrice,
        Action? success,
        Action<SellEquipItemRequest.SellItemResultType>? failure
    ) =>
        AskOrReport(
            new SellEquipItemRequest { itemId = itemId, softPrice = softPrice },
            success,
            failure,
            SellEquipItemRequest.SellItemResultType.Error
        );

    public virtual void UseWeaponBlueprint(
        WeaponBlueprintId blueprintId,
        WeaponId weaponId,
        Action? success,
        Action<UseWeaponBlueprintRequest.ResultType>? failure
    ) =>
        AskOrReport(
            new UseWeaponBlueprintRequest { weaponBlueprintId = blueprintId, weaponId = weaponId },
            success,
            failure,
            UseWeaponBlueprintRequest.ResultType.Error
        );

    public virtual void RevertUsedWeaponBlueprints(
        IEnumerable<WeaponBlueprintId> blueprintIds,
        WeaponId weaponId,
        Action? success,
        Action<RevertUsedWeaponBlueprintsRequest.ResultType>? failure
    ) =>
        AskOrReport(
            new RevertUsedWeaponBlueprintsRequest
            {
                weaponId = weaponId,
                weaponBlueprintIds = [.. blueprintIds.Select(id => id.value)],
            },
            success,
            failure,
            RevertUsedWeaponBlueprintsRequest.ResultType.Error
        );

    /// <param name="weaponLevel">Used for analytics.</param>
    public void RecycleWeaponUpgrades(
        WeaponId weaponId,
        int weaponLevel,
        Action<KitItemsListData.Reward[]>? success,
        Action<RecycleWeaponUpgradesRequest.ResultType?>? failure
    ) =>
        AskForResult(
            new RecycleWeaponUpgradesRequest { weaponId = weaponId },
            answer =>
            {
                Analytics.RecycleWeaponUpgrades(weaponId, weaponLevel, answer.compensation);
                success?.Invoke(answer.compensation);
            },
            failure
        );

    /// <summary>Buys the next level of a primary weapon. For other weapons no callback is called.</summary>
    public virtual void BuyWeapon(
        WeaponId weaponId,
        HeroId ownerHeroId,
        PriceType priceType,
        int price,
        int shards,
        Action? success,
        Action<BuyResultType?>? failure,
        bool isRecommendation = false
    )
    {
        bool isSecondary = GameConfig.Instance.GetSecondaryWeapon(weaponId) != null;
        if (!CanUpgradeAnyWeapon && GameConfig.Instance.GetPrimaryWeapon(weaponId) == null)
        {
            Logger.LogError(
                isSecondary
                    ? "Only primary weapons can be upgraded directly!"
                    : $"BuyWeapon: Could not find weapon: {weaponId.value}"
            );
            return;
        }
        BuyWeaponLevel(
            new BuyItemLevelRequest
            {
                itemType = isSecondary
                    ? BuyItemLevelRequest.ItemType.SecondaryWeapon
                    : BuyItemLevelRequest.ItemType.PrimaryWeapon,
                itemId = weaponId,
                ownerHeroId = ownerHeroId,
                level = GetWeaponLevel(weaponId) + 1,
                priceType = priceType,
                price = price,
                shards = shards,
            },
            () =>
            {
                MarkRaised(GetWeapon(weaponId));
                Finish(success);
            },
            failure,
            price,
            isRecommendation
        );
    }

    /// <summary>Whether secondary weapons can be upgraded directly, like primary ones.</summary>
    private protected virtual bool CanUpgradeAnyWeapon => false;

    public void BuyWeaponLevel(
        BuyItemLevelRequest request,
        Action? success,
        Action<BuyResultType?>? failure,
        int price,
        bool isRecommendation
    ) =>
        Buy(
            request,
            $"BuyWeaponLevel({request.itemType}, {request.itemId.value}, {request.level})",
            () =>
                Analytics.BuyWeaponLevel(
                    request.itemType,
                    request.itemId,
                    request.level,
                    request.priceType,
                    price,
                    isRecommendation
                ),
            success,
            failure
        );

    /// <summary>Unlocks a hero, or upgrades it by a level.</summary>
    public virtual void UnlockHero(
        HeroId heroId,
        int requiredShards,
        int requiredSoftCurrency,
        Action? success,
        Action<UnlockShardedItemLevelResultType?>? failure,
        bool isRecommendation = false
    ) =>
        UnlockHeroLevel(
            new UnlockShardedItemLevelRequest
            {
                itemId = heroId,
                level = GetHeroLevel(heroId) + 1,
                requiredShards = requiredShards,
                requiredSoftCurrency = requiredSoftCurrency,
            },
            () =>
            {
                MarkRaised(GetHero(heroId));
                Finish(success);
            },
            failure
        );

    public void UnlockHeroLevel(
        UnlockShardedItemLevelRequest request,
        Action? success,
        Action<UnlockShardedItemLevelResultType?>? failure
    ) =>
        Buy(
            request,
            $"UnlockHeroLevel({request.itemType}, {request.itemId.value}, {request.level})",
            () => Analytics.UnlockHeroLevel(request.itemId, request.level),
            success,
            failure
        );

    public virtual void BuyAbility(
        AbilityId abilityId,
        PriceType priceType,
        int price,
        Action? success,
        Action<BuyResultType?>? failure,
        bool isRecommendation = false
    ) =>
        Buy(
            new BuyAbilityRequest
            {
                abilityId = abilityId,
                priceType = priceType,
                price = price,
            },
            $"BuyAbility({abilityId.value})",
            () => MarkBought(GetAbility(abilityId)),
            success,
            failure
        );

    // Flags that make the UI highlight an item after its purchase.

    private static void MarkRaised(Weapon weapon)
    {
        weapon.isNew = false;
        weapon.wasUpgraded = weapon.level > 0;
        weapon.shouldAlertInPresets = weapon.level == 1;
    }

    private static void MarkRaised(Hero hero)
    {
        hero.isNew = false;
        hero.wasUpgraded = hero.level > 0;
        if (hero.level == 1)
            hero.firstUnlocked = hero.shouldAlertInPresets = true;
    }

    private static void MarkBought(Ability ability)
    {
        ability.isNew = false;
        ability.wasUpgraded = ability.shouldAlertInPresets = true;
    }

    private protected void Finish(Action? success)
    {
        Update();
        success?.Invoke();
    }

    public virtual void UpgradeAbility(
        AbilityId abilityId,
        int upgradeId,
        int level,
        PriceType priceType,
        int price,
        Action? success,
        Action<BuyResultType?>? failure,
        bool isRecommendation = false
    ) =>
        Buy(
            new UpgradeAbilityRequest
            {
                abilityId = abilityId,
                upgradeId = upgradeId,
                level = level,
                priceType = priceType,
                price = price,
            },
            $"UpgradeAbility({abilityId.value}, upgradeId = {upgradeId}, level = {level})",
            () => GetAbility(abilityId).wasUpgraded = true,
            success,
            failure
        );

    public virtual void BuyKitForVirtual(
        KitId kitId,
        KitData.Type kitType,
        int price,
        Action<KitItemsListData.Reward[]>? success,
        Action<BuyResultType?>? failure,
        bool isRecommendation = false
    ) =>
        Buy(
            new BuyKitForVirtual
            {
                kitId = kitId,
                priceType = kitType switch
                {
                    KitData.Type.Soft => PriceType.Soft,
                    KitData.Type.Hard => PriceType.Hard,
                    _ => PriceType.Event,
                },
                price = price,
            },
            $"BuyKitForVirtual {kitId.value},",
            answer =>
                Analytics.KitPurchasedForVirtual(
                    KitsConfig.Instance.GetKit(kitId),
                    answer.rewards,
                    isRecommendation
                ),
            answer => success?.Invoke(answer.rewards),
            failure
        );

    public virtual void OpenKit(
        KitId kitId,
        Action<KitItemsListData.Reward[]>? success,
        Action<OpenKitRequest.ResultType?>? failure
    ) => AskForRewards(new OpenKitRequest { kitId = kitId }, success, result =>
        {
            if (result != null)
                Logger.LogError($"OpenKit {kitId.value}, error: {result}");
            failure?.Invoke(result);
        });

    /// <summary>If the code is rejected, the account does not change.</summary>
    public virtual void ActivatePromocode(
        string code,
        Action<KitItemsListData.Reward[]>? success,
        Action<ActivatePromocodeRequest.ResultType?>? failure
    ) =>
        Ask(
            new ActivatePromocodeRequest { promoCode = code },
            answer =>
            {
                bool isValid = answer.result == ActivatePromocodeRequest.ResultType.Success;
                if (isValid)
                {
                    Init(answer.account, true);
                    success?.Invoke(answer.rewards);
                }
                else
                    failure?.Invoke(answer.result);
                Analytics.PromocodeActivate(isValid, code, answer.rewards);
            },
            () => failure?.Invoke(null)
        );
}
