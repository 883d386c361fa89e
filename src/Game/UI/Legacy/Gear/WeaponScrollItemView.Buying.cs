/*
 * Handles the three buttons of the weapon card: skins, upgrade and revert. Buying a locked weapon
 * and upgrading an owned one share a path: the handler checks the requirements, TryToBuy asks for
 * confirmation, and Buy sends the request to the account. Reverting goes from its handler through
 * a dialog to Revert, which opens the refund as a kit. The handlers rely on the dependency flags
 * that Fill last set, and the steps after a dialog work on captured values, not on the card's
 * current Data.
 */
using Game.Meta;

namespace Game.UI;

// Button handlers: skins, purchase, upgrades.
public sealed partial class WeaponScrollItemView
{
    /// <summary>
    /// A step is paid in one currency, and a soft price wins: soft 500 with hard 20 gives (Soft,
    /// 500); hard is used only if soft is 0.
    /// </summary>
    private static (PriceType Type, int Price) PriceOf(WeaponData.UpgradeData step) =>
        step.softPrice == 0 ? (PriceType.Hard, (int)step.hardPrice) : (PriceType.Soft, (int)step.softPrice);

    /// <summary>Opens the skins of an owned weapon, or offers to buy a locked one.</summary>
    private void OnSkinsButtonClick()
    {
        if (Data == null || UIManager.Instance.IsBusy)
            return;
        if (Owned.isUnlocked && HasClickHandler)
        {
            // Opening the skins counts as seeing the weapon, so its new mark is cleared first.
            Account.Instance.SetWeaponIsNotNew(Weapon.id);
            RaiseClick();
        }
        else if (_unlockDependency && !CardPurchase.IsFree)
            UIManager.Instance.ShowDialogMessage(GetUnlockDependencyText(Weapon, true));
        else if (!Owned.isUnlocked && Weapon.upgrades is [var first, ..])
            CardPurchase.Begin(Weapon.firstName, (int)first.minPlayerLevel, _levelDependency, () =>
                TryToBuy(first, false)
            );
    }

    private void OnUpgradeButtonClick()
    {
        // NextStep is null at the highest level, so the click does nothing there.
        if (Data == null || UIManager.Instance.IsBusy || NextStep is not { } next)
            return;
        string gold = UIConfig.Instance.GoldColorHex;
        // The level is compared afresh here, as _levelDependency covers only weapons not yet
        // owned.
        if (PlayerLevel < next.minPlayerLevel && !CardPurchase.IsFree)
            UIManager.Instance.ShowDialogMessage(
                TextsManager.GetTextFormat(
                    "gear_screen_upgrade_level_dependency",
                    next.minPlayerLevel,
                    TextsManager.GetText(Weapon.firstName),
                    gold,
                    gold
                )
            );
        else
            TryToBuy(next, true);
    }

    /// <summary>
    /// Asks before buying. A purchase that can't be paid stops here, while an upgrade still gets
    /// its dialog and is checked in Buy.
    /// </summary>
    private void TryToBuy(WeaponData.UpgradeData step, bool isUpgrade)
    {
        (PriceType type, int price) = PriceOf(step);
        UIManager ui = UIManager.Instance;
        // The callbacks keep this weapon even if the card is given another one while the dialog is
        // open.
        WeaponData weapon = Weapon;
        UIConfig config = UIConfig.Instance;
        if (!isUpgrade && !CardPurchase.CanPay(type, price))
        {
            ui.NotEnoughCurrencyToBuy(weapon.firstName, type, false, weapon.id);
            return;
        }
        string power = isUpgrade
            ? $"( {TextsManager.GetTextFormat("upgrade_weapon_power", $"<color={config.GreenColorHex}>+{step.powerModifier}</color>", config.WhiteColorHex)})"
            : "";
        ui.ShowDialogMessage(
            TextsManager
                .GetTextFormat(
                    isUpgrade
                        ? "dialog_message_upgrade_for_currency_popup"
                        : "dialog_message_buy_for_currency_popup",
                    TextsManager.GetText(weapon.firstName),
                    CardPurchase.Format(type, price),
                    config.GoldColorHex,
                    power
                )
                .ToUpperInvariant(),
            () => Buy(weapon, step, isUpgrade),
            () =>
            {
                // Only a player who declines and couldn't have paid gets an offer.
                if (!CardPurchase.CanPay(type, price))
                    ui.TryToShowOffer(isUpgrade, weapon.id, default, default);
            }
        );
    }

    /// <summary>
    /// Sends the confirmed purchase or upgrade. Payment is checked again, because the balance may
    /// have changed since the dialog opened and upgrades weren't checked before it.
    /// </summary>
    private void Buy(WeaponData weapon, WeaponData.UpgradeData step, bool isUpgrade)
    {
        (PriceType type, int price) = PriceOf(step);
        UIManager ui = UIManager.Instance;
        if (!CardPurchase.CanPay(type, price))
        {
            ui.NotEnoughCurrencyToBuy(weapon.firstName, type, isUpgrade, weapon.id);
            return;
        }
        // The account sells primary weapons only and wouldn't respond.
        if (GameConfig.Instance.GetPrimaryWeapon(weapon.id) == null)
        {
            ui.ShowErrorDuringPerformOperationMessage();
            return;
        }
        ui.ShowPerformingOperationMessage();
        Account.Instance.BuyWeapon(
            weapon.id,
            GameConfig.Instance.GetWeaponOwner(weapon),
            type,
            price,
            (int)step.requiredShards,
            () =>
            {
                // The progress message is closed before the effect or the equip message follows.
                ui.HideDialogMessage();
                weapon.isRecommendation = false;
                if (isUpgrade)
                    UiElements.Restart(_skinChangedEffect);
                else
                    OnSuccessfullBuy(
                        new()
                        {
                            equipmentType = EquipNowMessage.EquipmentType.PrimaryWeapon,
                            weaponId = weapon.id,
                        }
                    );
            },
            result => CardPurchase.ShowFailure(result, weapon.firstName, isUpgrade, weapon.id),
            weapon.isRecommendation
        );
    }

    /// <summary>The refund for all upgrades after the first level.</summary>
    internal static (long Soft, long Hard) GetCompensation(WeaponData weapon, int level)
    {
        // The first step is the purchase itself and isn't refunded. At level 3 with soft prices
        // 100, 200, 305 and 400 the sum is 200 + 305 = 505; at a rate of 0.5 that is 252.5,
        // rounded up once to 253.
        WeaponData.UpgradeData[] paid = [.. weapon.upgrades.Take(level).Skip(1)];
        return (
            (long)Math.Ceiling(paid.Sum(step => (double)step.softPrice) * weapon.upgradeRecycleCompensation),
            (long)Math.Ceiling(paid.Sum(step => (double)step.hardPrice) * weapon.upgradeRecycleCompensation)
        );
    }

    private void OnRevertUpgradesButtonClick()
    {
        UIManager ui = UIManager.Instance;
        if (!ServerConnection.CanAsk(online: true))
        {
            ui.ShowConnectToChangeAccountMessage();
            return;
        }
        // Level 1 holds only the purchase, so there is nothing to refund below level 2.
        if (Data == null || Weapon.upgradeRecycleCompensation <= 0 || Owned.level < 2)
            return;
        WeaponData weapon = Weapon;
        int level = Owned.level;
        (long soft, long hard) = GetCompensation(weapon, level);
        // Two currencies go on two lines; with one, just that one is shown.
        string amount =
            soft != 0 && hard != 0
                ? $"{UIConfig.FormatSoftCurrency(soft)}\n{UIConfig.FormatHardCurrency(hard)}"
            : soft != 0 ? UIConfig.FormatSoftCurrency(soft)
            : UIConfig.FormatHardCurrency(hard);
        ui.ShowDialogMessage(
            TextsManager.GetTextFormat(
                "gear_screen_revert_weapon_upgrades",
                amount,
                TextsManager.GetText(weapon.firstName),
                $"1 / {weapon.upgrades.Length}",
                UIConfig.Instance.GoldColorHex
            ),
            () => Revert(weapon, level),
            cancelCallback: null
        );
    }

    /// <summary>
    /// Requests the refund for the level that the dialog quoted. The level-up reward names the kit
    /// to open, while the contents shown are the rewards from the answer.
    /// </summary>
    private static void Revert(WeaponData weapon, int level)
    {
        UIManager ui = UIManager.Instance;
        ui.ShowPerformingOperationMessage();
        Account.Instance.RecycleWeaponUpgrades(
            weapon.id,
            level,
            rewards =>
            {
                ui.HideDialogMessage();
                KitId kit = PlayerProgressionConfig.Instance.LevelupReward.visualKitId;
                ui.ActivateKitOpeningScreen(KitsConfig.Instance.GetKit(kit), rewards, null);
            },
            result =>
            {
                if (result == RecycleWeaponUpgradesRequest.ResultType.RecycleNotPermitted)
                    ui.ShowDialogMessage("gear_screen_revert_weapon_upgrades_failure_1");
                else if (result == RecycleWeaponUpgradesRequest.ResultType.NothingToRecycle)
                    ui.ShowDialogMessage("gear_screen_revert_weapon_upgrades_failure_0");
                else
                    ui.ShowDisconnectMessage();
            }
        );
    }
}
