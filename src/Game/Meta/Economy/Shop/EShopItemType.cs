/*
 * Lists three kinds of shop item; an unset value means Default.
 */
namespace Game;

public enum EShopItemType
{
    Default,
    VideoAd,
    DailyBonus,
}
