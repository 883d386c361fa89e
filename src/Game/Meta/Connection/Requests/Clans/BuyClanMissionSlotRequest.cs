/*
 * Buys a mission slot for the clan; its number is sent as one byte.
 */
namespace Game.Meta;

public sealed class BuyClanMissionSlotRequest()
    : AbstractRequest<ClanResponse<ClanShopBuyDefaultItemResultType>>(RequestType.BuyClanMissionSlot)
{
    public int slot;

    public override void List(Wire w) => w.U8(ref slot);
}
