/*
 * Extends the offer card with an amount and, for emojis and avatars, the picture of the first
 * item. The base SetData must run first, as it stores the item that FirstReward reads and sets the
 * picture replaced here.
 */
namespace Game.UI2;

/// <summary>A kit that is represented by its first item: hero shards, equipment or an avatar.</summary>
public sealed class ShopCharacterCard : ShopOfferCard
{
    [Authored]
    private Text _amount = null!;

    public override ShopCard SetData(
        ShopItem item,
        Action<ShopItem, Action<ShopItem>?>? whatsInside,
        Action<ShopItem>? buy
    )
    {
        base.SetData(item, whatsInside, buy);
        if (item.currentKit == null)
            Logger.LogError($"[ShopCharacterCard] Kit {item.itemData.id.value} was not found");
        KitItemsListData.Item? first = FirstReward;
        // Null stands for things that aren't counted, such as skins and flags. Lists and equipment
        // use the number of results of the whole kit, blueprints their count, and the rest, such
        // as hero shards, their minValue.
        int? amount = first?.type switch
        {
            null
            or KitRewardType.Flag
            or KitRewardType.Emoji
            or KitRewardType.WeaponSkin
            or KitRewardType.Avatar
            or KitRewardType.HeroSkin => null,
            KitRewardType.ItemsList or KitRewardType.EquipItem => KitsConfig
                .Instance.GetKitItemsListData(item.currentKit!.itemsListId)!
                .resultCount,
            KitRewardType.WeaponBlueprint => first.count,
            _ => first.minValue,
        };
        _amount.Value = amount == null ? "" : $"x{amount}";
        if (first?.type == KitRewardType.Emoji)
            _image.Sprite = EmojiConfig.Instance.GetItem(first.emojiId)?.icon;
        else if (first?.type == KitRewardType.Avatar)
            _image.Sprite = AvatarConfig.Instance.GetAvatar(first.avatarId)?.Icon;
        return this;
    }
}
