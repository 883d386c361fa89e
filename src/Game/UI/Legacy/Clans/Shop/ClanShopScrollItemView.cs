using Game.Meta;
using Game.UI2;
using DonationResult = Game.Meta.DonateToIncreaseClanCapacityRequest.ResultType;
using Result = Game.Meta.ClanShopBuyDefaultItemResultType;

namespace Game.UI;

/// <summary>Something that the clan can buy, with a face for each kind.</summary>
public sealed partial class ClanShopScrollItemView
{
    public sealed class Subview
    {
        public ItemData.Type type;
        public InfiniteScrollItemSubview subview = null!;
    }

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Text _descriptionLabel = null!;

    [Authored]
    private Subview[] _subviews = [];

    public override object? Data
    {
        get => base.Data;
        set
        {
            base.Data = value;
            if (value is not ItemData data)
                return;
            _nameLabel.Value = TextsManager.GetText(data.name) ?? "";
            _descriptionLabel.Value = TextsManager.GetText(data.description) ?? "";
            foreach (Subview face in _subviews)
            {
                face.subview.SetActive(face.type == data.type);
                if (face.type == data.type)
                    face.subview.SetData(this);
            }
        }
    }

    private void OnClick()
    {
        if (UIManager.Instance.IsBusy || Data is not ItemData data)
            return;
        foreach (Subview face in _subviews)
            if (face.type == data.type)
                face.subview.OnClick();
    }

    internal static void Refuse() =>
        UIManager.Instance.ShowDialogMessage("clan_shop_message_only_president_can_buy");

    /// <summary>Only the leader spends the clan's coins.</summary>
    internal static void Buy(
        string name,
        Color color,
        int price,
        bool permitted,
        string question,
        Action<Action, Action<Result?>> buy
    )
    {
        UIManager screens = UIManager.Instance;
        if (!permitted)
            Refuse();
        else if (Clan.ClanCurrency < price)
            screens.NotEnoughClanCurrencyToBuy(name, color);
        else
            screens.ShowDialogMessage(
                question,
                () =>
                {
                    screens.ShowPerformingOperationMessage();
                    buy(() => screens.HideDialogMessage(), Tell);
                },
                cancelCallback: null
            );

        void Tell(Result? result)
        {
            switch (result)
            {
                case null:
                    screens.ShowDisconnectMessage();
                    break;
                case Result.AlreadyPurchased:
                    screens.ShowErrorDuringPerformOperationMessage();
                    break;
                case Result.NotEnoughClanCurrency:
                    screens.NotEnoughClanCurrencyToBuy(name, color);
                    break;
                case Result.NotPermitted:
                    Refuse();
                    break;
                default:
                    screens.HideDialogMessage();
                    break;
            }
        }
    }

    internal static string AskToBuy(string name, int price, Color color) =>
        TextsManager.GetTextFormat(
            "dialog_message_buy_for_currency_popup",
            TextsManager.GetText(name),
            UIConfig.FormatClanCurrency(price),
            UIConfig.GetHexColor(color)
        );

    internal static string AskForPlaces(string price, uint places) =>
        TextsManager.GetTextFormat(
            "clan_settings_members_limit_dialog",
            price,
            $"<color={UIConfig.Instance.GreenColorHex}>{places}</color>"
        );

    /// <summary>One of the things that change from time to time.</summary>
    internal static void BuyItem(int itemId, int price, bool permitted)
    {
        if (permitted)
            Clan.TryToBuyClanShopItem(itemId, price);
        else
            Refuse();
    }
}

public sealed partial class ClanShopScrollActiveItemView
{
    [Authored]
    private ClanShopTagColorActiveView _color = null!;

    public override object? Data
    {
        get => base.Data;
        set
        {
            base.Data = value;
            if (value is ItemData)
                _color.SetData(this);
        }
    }
}

public sealed partial class ClanShopTagColorActiveView
{
    [Authored]
    private Image _colorImage = null!;

    public override void SetData(InfiniteScrollItemView parentView)
    {
        base.SetData(parentView);
        if (parentView.Data is ClanShopScrollActiveItemView.ItemData { tagColorData: { } data })
            _colorImage.Color = data.tagColor.color;
    }

    public override void OnClick() { }
}

public sealed partial class ClanShopTagColorView
{
    [Authored]
    private Text _tagLabel = null!;

    [Authored]
    private Text _priceLabel = null!;

    private Data? _data;

    public override void SetData(InfiniteScrollItemView parentView)
    {
        base.SetData(parentView);
        _data = (parentView.Data as ClanShopScrollItemView.ItemData)?.tagColorData;
        if (_data == null)
            return;
        _tagLabel.Value = ClansConfig.FormatClanTag(_data.clanTag, _data.tagColor.color);
        _priceLabel.Value = UIConfig.FormatClanCurrency(_data.tagColor.price);
        Part.Show(_priceLabel, !_data.isTop);
    }

    public override void OnClick()
    {
        const string Name = "clan_shop_item_clantag_upgrade_name";
        if (_data is not { isTop: false } data)
            return;
        var (price, color) = (data.tagColor.price, data.tagColor.color);
        ClanShopScrollItemView.Buy(
            Name,
            color,
            price,
            data.permitted,
            ClanShopScrollItemView.AskToBuy(Name, price, color),
            (done, failed) => Clan.BuyClanTagColor((byte)data.desiredTagColor, price, done, failed)
        );
    }
}

public sealed partial class ClanShopMembersLimitView
{
    [Authored]
    private Text _incrementLabel = null!;

    [Authored]
    private Text _priceLabel = null!;

    private Data? _data;

    public override void SetData(InfiniteScrollItemView parentView)
    {
        base.SetData(parentView);
        _data = (parentView.Data as ClanShopScrollItemView.ItemData)?.membersLimitData;
        Part.Write(_incrementLabel, $"+{_data?.capacityIncrement}");
        Part.Write(_priceLabel, UIConfig.FormatClanCurrency(_data?.price ?? 0));
        Part.Show(_incrementLabel, _data is { isTop: false });
        Part.Show(_priceLabel, _data is { isTop: false });
    }

    public override void OnClick()
    {
        if (_data is { isTop: false } data)
            ClanShopScrollItemView.Buy(
                "clan_settings_members_limit",
                UIConfig.Instance.goldColor,
                data.price,
                data.permitted,
                ClanShopScrollItemView.AskForPlaces(
                    UIConfig.FormatClanCurrency(data.price),
                    data.capacityIncrement
                ),
                (done, failed) =>
                    Clan.BuyClanCapacityIncrease((byte)data.desiredClanCapacity, data.price, done, failed)
            );
    }
}

public sealed partial class ClanShopExtraMissionView
{
    [Authored]
    private Text _priceLabel = null!;

    private Data? _data;

    public override void SetData(InfiniteScrollItemView parentView)
    {
        base.SetData(parentView);
        _data = (parentView.Data as ClanShopScrollItemView.ItemData)?.extraMissionData;
        Part.Write(_priceLabel, UIConfig.FormatClanCurrency(_data?.price ?? 0));
    }

    public override void OnClick()
    {
        const string Name = "clan_shop_item_clanmission_name";
        Color gold = UIConfig.Instance.goldColor;
        if (_data is { isTop: false } data)
            ClanShopScrollItemView.Buy(
                Name,
                gold,
                data.price,
                data.permitted,
                ClanShopScrollItemView.AskToBuy(Name, data.price, gold),
                (done, failed) => Clan.BuyClanMissionSlot(data.poolLevel, data.price, done, failed)
            );
    }
}

/// <summary>Members put in of their own until there is room for more.</summary>
public sealed partial class ClanShopAccumulativeMembersLimitView
{
    [Authored]
    private Text _incrementLabel = null!;

    [Authored]
    private Text _progressBarLabel = null!;

    [Authored]
    private Text _priceLabel = null!;

    [Authored]
    private Image _progressBarImage = null!;

    private Data? _data;

    private static string Format(Data data, int amount) =>
        data.limitLevel.priceType == PriceType.Hard
            ? UIConfig.FormatHardCurrency(amount)
            : UIConfig.FormatSoftCurrency(amount);

    public override void SetData(InfiniteScrollItemView parentView)
    {
        base.SetData(parentView);
        _data = (parentView.Data as ClanShopScrollItemView.ItemData)?.accumulativeMembersLimitData;
        if (_data is not { } data)
            return;
        int required = data.limitLevel.requiredPriceValue;
        _incrementLabel.Value = $"+{data.capacityIncrement}";
        _progressBarLabel.Value = $"{data.progress} / {Format(data, required)}";
        _progressBarImage.FillAmount = required > 0 ? Math.Min((float)data.progress / required, 1) : 1;
        _priceLabel.Value = "+" + Format(data, data.limitLevel.portionPriceValue);
    }

    public override void OnClick()
    {
        if (_data is not { } data)
            return;
        UIManager screens = UIManager.Instance;
        int portion = data.limitLevel.portionPriceValue;
        screens.ShowDialogMessage(
            ClanShopScrollItemView.AskForPlaces(Format(data, portion), data.capacityIncrement),
            () =>
            {
                screens.ShowPerformingOperationMessage();
                Clan.DonateToIncreaseClanCapacity(
                    (byte)(data.currentClanCapacity + data.capacityIncrement),
                    data.limitLevel.priceType,
                    portion,
                    () => screens.HideDialogMessage(),
                    Tell
                );
            },
            cancelCallback: null
        );

        void Tell(DonationResult? result)
        {
            const string Name = "clan_settings_members_limit";
            if (result == null)
                screens.ShowDisconnectMessage();
            else if (result == DonationResult.NotEnoughSoftCurrency)
                screens.NotEnoughCurrencyToBuy(Name, PriceType.Soft, false);
            else if (result == DonationResult.NotEnoughHardCurrency)
                screens.NotEnoughCurrencyToBuy(Name, PriceType.Hard, false);
            else
                screens.ShowErrorDuringPerformOperationMessage();
        }
    }
}

public sealed partial class ClanShopAvatarSubview
{
    [Authored]
    private Image _avatarImage = null!;

    [Authored]
    private Text _priceLabel = null!;

    private Data? _data;

    public override void SetData(InfiniteScrollItemView parentView)
    {
        base.SetData(parentView);
        _data = (parentView.Data as ClanShopScrollItemView.ItemData)?.avatarData;
        if (_data == null || ClansConfig.Instance.GetClanShopItem(_data.itemId) is not { } item)
            return;
        ViewTools.ShowSprite(_avatarImage, AvatarConfig.Instance.GetAvatar(item.avatarId)?.Icon);
        _priceLabel.Value = UIConfig.FormatClanCurrency(_data.price);
    }

    public override void OnClick()
    {
        if (_data != null)
            ClanShopScrollItemView.BuyItem(_data.itemId, _data.price, _data.permitted);
    }
}

public sealed partial class ClanShopIconSubview
{
    [Authored]
    private Image _iconImage = null!;

    [Authored]
    private Text _priceLabel = null!;

    private Data? _data;

    public override void SetData(InfiniteScrollItemView parentView)
    {
        base.SetData(parentView);
        _data = (parentView.Data as ClanShopScrollItemView.ItemData)?.iconData;
        if (_data == null || ClansConfig.Instance.GetClanShopItem(_data.itemId) is not { } item)
            return;
        ViewTools.ShowSprite(_iconImage, GameDataConfig.Instance.GetClanIcon(item.clanIconId.value)?.sprite);
        _priceLabel.Value = UIConfig.FormatClanCurrency(_data.price);
    }

    public override void OnClick()
    {
        if (_data != null)
            ClanShopScrollItemView.BuyItem(_data.itemId, _data.price, _data.permitted);
    }
}

public sealed partial class ClanShopFlagSubview
{
    [Authored]
    private Image _flagImage = null!;

    [Authored]
    private Text _priceLabel = null!;

    private Data? _data;

    public override void SetData(InfiniteScrollItemView parentView)
    {
        base.SetData(parentView);
        _data = (parentView.Data as ClanShopScrollItemView.ItemData)?.flagData;
        if (_data == null || ClansConfig.Instance.GetClanShopItem(_data.itemId) is not { } item)
            return;
        ViewTools.ShowSprite(_flagImage, GameDataConfig.Instance.GetClanFlag(item.clanFlagId.value)?.Sprite);
        _priceLabel.Value = UIConfig.FormatClanCurrency(_data.price);
    }

    public override void OnClick()
    {
        if (_data != null)
            ClanShopScrollItemView.BuyItem(_data.itemId, _data.price, _data.permitted);
    }
}

public sealed partial class ClanShopWeaponSkinSubview
{
    [Authored]
    private Image _skinImage = null!;

    [Authored]
    private Text _priceLabel = null!;

    private Data? _data;

    public override void SetData(InfiniteScrollItemView parentView)
    {
        base.SetData(parentView);
        _data = (parentView.Data as ClanShopScrollItemView.ItemData)?.weaponSkinData;
        if (_data == null || ClansConfig.Instance.GetClanShopItem(_data.itemId) is not { } item)
            return;
        ViewTools.ShowSprite(_skinImage, GameDataConfig.Instance.GetWeaponSkin(item.weaponSkinId)?.Sprite);
        _priceLabel.Value = UIConfig.FormatClanCurrency(_data.price);
    }

    public override void OnClick()
    {
        if (_data != null)
            ClanShopScrollItemView.BuyItem(_data.itemId, _data.price, _data.permitted);
    }
}
