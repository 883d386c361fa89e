namespace Game.Meta;

public sealed class SendClanInviteRequest()
    : AbstractRequest<SendClanInviteRequest.Response>(RequestType.SendClanInvite)
{
    public enum ResultType
    {
        Success,
        AlreadyInClan,
        InviteeInvitesLimitExceeded,
        InviteDenied,
        NotEnoughRating,
    }

    public sealed class Response : AbstractResponse
    {
        public ResultType result;

        public override void List(Wire w) => w.Enum(ref result);
    }

    public string playerId = "";

    public override void List(Wire w) => w.Str(ref playerId);
}
