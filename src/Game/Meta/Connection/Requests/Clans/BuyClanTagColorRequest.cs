/*
 * Buys a tag color for the clan, sent as one byte.
 */
namespace Game.Meta;

public sealed class BuyClanTagColorRequest()
    : AbstractRequest<ClanResponse<ClanShopBuyDefaultItemResultType>>(RequestType.BuyClanTagColor)
{
    public int color;

    public override void List(Wire w) => w.U8(ref color);
}
