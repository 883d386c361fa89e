/*
 * Shows a row where a member donates a fixed portion of soft or hard currency towards a higher
 * member limit, with a bar for what has been collected. Show draws the progress, OnClick asks for
 * confirmation, Donate sends one portion and ShowFailure turns a failed request into a dialog. A
 * shortage of currency is learned from the request's result.
 */
using ItemData = Game.UI.ClanShopScrollItemView.ItemData;
using Result = Game.Meta.DonateToIncreaseClanCapacityRequest.ResultType;

namespace Game.UI;

/// <summary>Raises the member limit when members have contributed enough of their own currency.</summary>
public sealed class ClanShopAccumulativeMembersLimitView
    : RowSubview<ItemData, ClanShopAccumulativeMembersLimitView.Data>
{
    public sealed class Data
    {
        public int currentClanCapacity;
        public uint capacityIncrement;
        public long progress;
        public ClansConfig.MembersLimitLevel limitLevel;
    }

    private const string Name = "clan_settings_members_limit";

    [Authored]
    private Text _incrementLabel = null!;

    [Authored]
    private Text _progressBarLabel = null!;

    [Authored]
    private Text _priceLabel = null!;

    [Authored]
    private Image _progressBarImage = null!;

    protected override Data? Pick(ItemData row) => row.accumulativeMembersLimitData;

    /// <summary>
    /// The total and the portion are both in the level's currency, so both are formatted here; a
    /// price type other than Hard counts as soft.
    /// </summary>
    private static string Format(Data data, int amount) =>
        data.limitLevel.priceType == PriceType.Hard
            ? UIConfig.FormatHardCurrency(amount)
            : UIConfig.FormatSoftCurrency(amount);

    protected override void Show(Data data)
    {
        int required = data.limitLevel.requiredPriceValue;
        _incrementLabel.Value = $"+{data.capacityIncrement}";
        _progressBarLabel.Value = $"{data.progress} / {Format(data, required)}";
        // The cast to float keeps the fraction that integer division would drop: 250 of 1000 fills
        // 0.25. Progress past the target is capped at 1, and a target of 0 counts as full, which
        // avoids dividing by it.
        _progressBarImage.FillAmount = required > 0 ? Math.Min((float)data.progress / required, 1) : 1;
        // The portion that one confirmed click gives, not the amount still to be collected.
        _priceLabel.Value = "+" + Format(data, data.limitLevel.portionPriceValue);
    }

    protected override void OnClick(Data data) =>
        UIManager.Instance.ShowDialogMessage(
            ClanPurchase.AskForPlaces(
                Format(data, data.limitLevel.portionPriceValue),
                data.capacityIncrement
            ),
            () => Donate(data),
            cancelCallback: null
        );

    private static void Donate(Data data)
    {
        UIManager.Instance.ShowPerformingOperationMessage();
        // The first argument is the whole limit after the raise, not the increment: 20 places plus
        // 5 sends 25.
        Clan.DonateToIncreaseClanCapacity(
            (byte)(data.currentClanCapacity + data.capacityIncrement),
            data.limitLevel.priceType,
            data.limitLevel.portionPriceValue,
            () => UIManager.Instance.HideDialogMessage(),
            ShowFailure
        );
    }

    private static void ShowFailure(Result? result)
    {
        UIManager screens = UIManager.Instance;
        // Null stands for a lost connection; a result other than the two shortages gets the
        // general error.
        if (result == null)
            screens.ShowDisconnectMessage();
        else if (result == Result.NotEnoughSoftCurrency)
            screens.NotEnoughCurrencyToBuy(Name, PriceType.Soft, false);
        else if (result == Result.NotEnoughHardCurrency)
            screens.NotEnoughCurrencyToBuy(Name, PriceType.Hard, false);
        else
            screens.ShowErrorDuringPerformOperationMessage();
    }
}
