/*
 * Draws an event reward as currency, a weapon skin or an avatar. The Data setter stores the common
 * data through the base class, switches the pictures by which ids are set, builds the text and
 * finally calls Paint, which needs the stored data.
 */
namespace Game.UI;

/// <summary>An event's daily reward: event currency, a weapon skin or an avatar.</summary>
public sealed class EventRewardView : CalendarRewardView
{
    public sealed class RewardData : ViewData
    {
        public int eventCurrency;
        public WeaponSkinId weaponSkinId;
        public AvatarId avatarId;
    }

    [Authored]
    private Image _eventCurrencyImage = null!;

    [Authored]
    private Image _avatarImage = null!;

    [Authored]
    private Image _weaponSkinImage = null!;

    [Authored]
    private SceneObject _weaponSkinGroup = null!;

    public override ViewData Data
    {
        get => base.Data;
        set
        {
            base.Data = value;
            if (value is not RewardData data)
                return;
            // An id of 0 means that the reward has no such item.
            bool hasAvatar = data.avatarId.value != 0,
                hasSkin = data.weaponSkinId.value != 0;
            _background.IsEnabled = true;
            _border.IsEnabled = !hasSkin;
            // The currency picture gives way to an avatar or skin, though the amount is still
            // added to the text below.
            _eventCurrencyImage.IsEnabled = data.eventCurrency > 0 && !hasAvatar && !hasSkin;
            _avatarImage.IsEnabled = hasAvatar;
            _weaponSkinGroup.IsActive = hasSkin;
            // An avatar takes precedence over a skin in the text. Either text ends with a line
            // break, so the amount follows on its own line.
            string gift =
                hasAvatar ? ShowAvatar(data.avatarId)
                : hasSkin ? ShowSkin(data.weaponSkinId)
                : "";
            _rewardValue.Value = gift + UIConfig.FormatEventCurrency(data.eventCurrency);
            // Called even when the currency picture is disabled, because it also sets the colours
            // of the text, day name and border.
            Paint(_eventCurrencyImage, shines: data.isToday);
        }
    }

    private static string GetColor(ItemRarity rarity) =>
        UIConfig.GetHexColor(UIConfig.Instance.GetRarityColorSet(rarity).color);

    private string ShowAvatar(AvatarId id)
    {
        // An unknown avatar leaves the picture without a sprite and uses the colour of the default
        // rarity.
        AvatarData? avatar = AvatarConfig.Instance.GetAvatar(id);
        _avatarImage.Sprite = avatar?.Icon;
        return $"<color={GetColor(avatar?.rarity ?? default)}>{TextsManager.GetText("kitreward_avatar")}</color>\n";
    }

    private string ShowSkin(WeaponSkinId id)
    {
        WeaponSkinData? skin = GameDataConfig.Instance.GetWeaponSkin(id);
        _weaponSkinImage.Sprite = skin?.Sprite;
        // Invariant casing keeps the result independent of the device's culture, such as Turkish
        // with its dotted capital I.
        string word = TextsManager.GetText("unitskin_skin_string").ToUpperInvariant();
        return $"<color={UIConfig.Instance.WhiteColorHex}>{word}</color> "
            + $"<color={GetColor(skin?.rarity ?? default)}>{TextsManager.GetText(skin?.name)}</color>\n";
    }
}
