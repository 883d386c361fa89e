namespace Game.Meta;

public sealed class TakeHeroFromClanMissionRequest()
    : AbstractRequest<TakeHeroFromClanMissionRequest.Response>(RequestType.TakeHeroFromClanMission)
{
    public sealed class Response : AbstractResponse
    {
        public uint membershipVersion;
        public Clan? clan;
        public Account account = new();

        public override void List(Wire w)
        {
            w.U32(ref membershipVersion);
            w.Optional(ref clan);
            w.Record(ref account);
        }
    }

    public HeroId heroId;
    public ClanMissionId missionId;

    public override void List(Wire w)
    {
        w.Id(ref heroId);
        w.Id(ref missionId);
    }
}
