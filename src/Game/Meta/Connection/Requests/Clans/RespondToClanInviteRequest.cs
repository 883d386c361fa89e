namespace Game.Meta;

public sealed class RespondToClanInviteRequest()
    : AbstractRequest<RespondToClanInviteRequest.Response>(RequestType.RespondToClanInvite)
{
    public enum ResultType
    {
        Success,
        AlreadyInClan,
        ClanInviteExpired,
        ClanIsFull,
        NotEnoughRating,
    }

    public sealed class Response : AbstractResponse
    {
        /// <summary>Echoes the player's choice. If false, the response contains neither result nor clan.</summary>
        public bool accept;
        public ResultType result;
        public uint membershipVersion;
        public Clan? clan;

        /// <summary>Invitations that are still open.</summary>
        public ClanInvitesEvent.Invite[] invites = [];

        public override void List(Wire w)
        {
            w.Bool(ref accept);
            if (accept)
            {
                w.Enum(ref result);
                if (result is ResultType.Success or ResultType.AlreadyInClan)
                {
                    w.U32(ref membershipVersion);
                    w.Optional(ref clan);
                }
            }
            w.Records(ref invites);
        }
    }

    public string clanId = "";
    public bool accept;

    public override void List(Wire w)
    {
        w.Str(ref clanId);
        w.Bool(ref accept);
    }
}
