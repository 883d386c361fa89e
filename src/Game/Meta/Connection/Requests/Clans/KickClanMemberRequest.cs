namespace Game.Meta;

public sealed class KickClanMemberRequest()
    : AbstractRequest<ClanResponse<KickClanMemberRequest.ResultType>>(RequestType.KickClanMember)
{
    public enum ResultType
    {
        Success,
        NotPermitted,
    }

    public string memberId = "";

    public override void List(Wire w) => w.Str(ref memberId);
}
