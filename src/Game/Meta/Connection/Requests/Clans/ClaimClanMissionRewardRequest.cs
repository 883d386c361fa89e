/*
 * Claims the reward of a clan mission, named by a 16-bit id; the response brings both clan and
 * account.
 */
namespace Game.Meta;

public sealed class ClaimClanMissionRewardRequest()
    : AbstractRequest<ClanAccountResponse<ClaimClanMissionRewardRequest.ResultType>>(
        RequestType.ClaimClanMissionReward
    )
{
    public enum ResultType
    {
        Success,
        Failure,
    }

    public ClanMissionId missionId;

    public override void List(Wire w) => w.Id(ref missionId);
}
