namespace Game.Meta;

public sealed class JoinClanRequest() : AbstractRequest<JoinClanRequest.Response>(RequestType.JoinClan)
{
    public enum ResultType
    {
        Success,
        AlreadyInClan,
        ClanIsPrivate,
        ClanIsFull,
        NotEnoughRating,
    }

    /// <summary>The clan is only included for the first two results.</summary>
    public sealed class Response : AbstractResponse
    {
        public ResultType result;
        public uint membershipVersion;
        public Clan? clan;

        public override void List(Wire w)
        {
            w.Enum(ref result);
            if (result is not (ResultType.Success or ResultType.AlreadyInClan))
                return;
            w.U32(ref membershipVersion);
            w.Optional(ref clan);
        }
    }

    public string clanId = "";

    public override void List(Wire w) => w.Str(ref clanId);
}
