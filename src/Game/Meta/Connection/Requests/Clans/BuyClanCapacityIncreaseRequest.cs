/*
 * Buys more capacity from the clan shop; the level is sent as one byte.
 */
namespace Game.Meta;

public sealed class BuyClanCapacityIncreaseRequest()
    : AbstractRequest<ClanResponse<ClanShopBuyDefaultItemResultType>>(RequestType.BuyClanCapacityIncrease)
{
    public int shopCapacityLevel;

    public override void List(Wire w) => w.U8(ref shopCapacityLevel);
}
