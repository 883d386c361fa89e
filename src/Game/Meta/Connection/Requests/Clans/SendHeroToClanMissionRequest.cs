namespace Game.Meta;

public sealed class SendHeroToClanMissionRequest()
    : AbstractRequest<ClanAccountResponse<SendHeroToClanMissionRequest.ResultType>>(
        RequestType.SendHeroToClanMission
    )
{
    public enum ResultType
    {
        Success,
        NoClan,
        MissionIsFinished,
        HeroIsBusy,
    }

    public HeroId heroId;
    public ClanMissionId missionId;

    public override void List(Wire w)
    {
        w.Id(ref heroId);
        w.Id(ref missionId);
    }
}
