/*
 * Donates the player's currency towards clan capacity, so the response brings the account along
 * with the clan.
 */
namespace Game.Meta;

public sealed class DonateToIncreaseClanCapacityRequest()
    : AbstractRequest<ClanAccountResponse<DonateToIncreaseClanCapacityRequest.ResultType>>(
        RequestType.DonateToIncreaseClanCapacity
    )
{
    public enum ResultType
    {
        Success,
        NoClan,
        NotEnoughSoftCurrency,
        NotEnoughHardCurrency,
        AlreadyIncreased,
    }

    /// <summary>
    /// One byte, like the field of the same name in Clan.
    /// </summary>
    public int donationCapacityLevel;

    public override void List(Wire w) => w.U8(ref donationCapacityLevel);
}
