namespace Game.UI;

// Changes to the account: presets and hero levels.
public sealed partial class EquipNowMessage
{
    /// <summary>Presets whose weapon in the same slot is of the same class.</summary>
    public int[] GetSuitablePresetIndexes()
    {
        Account account = Account.Instance;
        bool isPrimary = _data.equipmentType == EquipmentType.PrimaryWeapon;
        if (
            !isPrimary && _data.equipmentType != EquipmentType.SecondaryWeapon
            || GameDataConfig.Instance.GetWeapon(_data.weaponId) is not { } weapon
        )
            return [];
        return
        [
            .. Enumerable
                .Range(0, account.Presets.Count)
                .Where(i =>
                    GameDataConfig
                        .Instance.GetWeapon(
                            isPrimary
                                ? account.GetPresetPrimaryWeapon(i)
                                : account.GetPresetSecondaryWeapon(i)
                        )
                        ?.classType == weapon.classType
                ),
        ];
    }

    /// <summary>
    /// Sends the changed presets to the server. The account's own are not modified until it responds.
    /// </summary>
    public void AutoEquip(int[] presetIndexes)
    {
        EquipData data = _data;
        List<Account.Preset> presets = [.. Account.Instance.Presets];
        foreach (int i in presetIndexes)
        {
            if (i >= presets.Count)
            {
                Logger.LogError("Auto equip error: invalid preset index.");
                return;
            }
            presets[i] = Change(presets[i], data);
        }
        UIManager.Instance.ShowPerformingOperationMessage();
        Account.Instance.UpdatePresets(
            Account.Instance.ActivePreset,
            presets,
            () => OnEquipped(data),
            result =>
            {
                UIManager.Instance.HideDialogMessage();
                if (result == null)
                    UIManager.Instance.ShowDisconnectMessage();
                else
                    Logger.LogError("Auto equip error: Invalid Presets");
            }
        );
    }

    private static Account.Preset Change(Account.Preset old, EquipData data)
    {
        Account.Preset preset = new()
        {
            heroId = old.heroId,
            primaryWeaponId = old.primaryWeaponId,
            secondaryWeaponId = old.secondaryWeaponId,
            firstAbilityId = old.firstAbilityId,
            secondAbilityId = old.secondAbilityId,
        };
        switch (data.equipmentType)
        {
            case EquipmentType.Hero:
                preset.heroId = data.heroId;
                break;
            case EquipmentType.PrimaryWeapon:
                preset.primaryWeaponId = data.weaponId;
                break;
            case EquipmentType.SecondaryWeapon:
                preset.secondaryWeaponId = data.weaponId;
                break;
            case EquipmentType.Ability:
                preset.firstAbilityId = data.abilityId;
                break;
        }
        return preset;
    }

    private void OnEquipped(EquipData data)
    {
        UIManager.Instance.HideDialogMessage();
        if (data.equipmentType is EquipmentType.PrimaryWeapon or EquipmentType.SecondaryWeapon)
            Account.Instance.SetWeaponWasSeenInPresets(data.weaponId);
        else if (data.equipmentType == EquipmentType.Ability)
            Account.Instance.SetAbilityWasSeenInPresets(data.abilityId);
        else if (data.equipmentType == EquipmentType.Hero)
            Account.Instance.SetHeroWasSeenInPresets(data.heroId);
        Account.ForceOnChangedFromEquipNow();
        CheckHeroesToUpgrade();
    }

    private static bool CanUpgrade(HeroData hero) =>
        Account.Instance.IsHeroUnlocked(hero.id)
        && Account.Instance.GetHeroUpgrade(hero, Account.Instance.GetHeroLevel(hero.id)) is { } next
        && Account.Instance.GetHeroShards(hero.id) >= next.requiredShards;

    /// <summary>
    /// The level that the hero can reach with the shards owned; 0 if there are too few for the next one.
    /// </summary>
    public static int GetHeroMaxUpgradeLevel(HeroData hero)
    {
        Account account = Account.Instance;
        int level = account.GetHeroLevel(hero.id),
            reached = account.Raise(hero, level, account.GetHeroShards(hero.id));
        return reached > level ? reached : 0;
    }

    /// <summary>Offers to upgrade the first hero with enough shards for the next level.</summary>
    public void CheckHeroesToUpgrade()
    {
        // The response to the last upgrade can arrive while the dialog is still closing.
        _offersNext = _showing;
        if (!_showing && this.Exists() && Array.Find(GameDataConfig.Instance.heroes, CanUpgrade) is { } hero)
            TryToShow(new() { equipmentType = EquipmentType.AutoUpgradeHero, heroId = hero.id }, true);
    }

    /// <summary>Upgrades the hero level by level while there are enough shards.</summary>
    private void AutoUpgrade(HeroData hero, Action? fullUpgradeCallback)
    {
        if (!CanUpgrade(hero))
        {
            UIManager.Instance.HideDialogMessage();
            (fullUpgradeCallback ?? CheckHeroesToUpgrade)();
            return;
        }
        HeroData.UpgradeData next = UI2.Upgrades.Next(hero, Account.Instance.GetHeroLevel(hero.id));
        UIManager.Instance.ShowPerformingOperationMessage();
        Account.Instance.UnlockHero(
            hero.id,
            next.requiredShards,
            next.requiredSoftCurrency,
            () => AutoUpgrade(hero, fullUpgradeCallback),
            result => CardPurchase.ShowFailure(result, hero, isUpgrade: true)
        );
    }

    private void OnOkButtonClick()
    {
        Hide(false);
        if (_data.equipmentType != EquipmentType.AutoUpgradeHero)
            AutoEquip([Account.Instance.ActivePreset]);
        else if (GameDataConfig.Instance.GetHero(_data.heroId) is { } hero)
            AutoUpgrade(hero, null);
    }

    private void OnLoadoutButtonClick()
    {
        if (
            _data.equipmentType == EquipmentType.AutoUpgradeHero
            && GameDataConfig.Instance.GetHero(_data.heroId) is { } hero
        )
            AutoUpgrade(hero, Leave);
        else
            Leave();
    }

    private void Leave()
    {
        Hide(false);
        UIManager.Instance.ActivateLoadoutCustomizationScreen();
    }
}
