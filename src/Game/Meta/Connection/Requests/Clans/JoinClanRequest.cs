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
    public sealed class Response : ClanResponse<ResultType>
    {
        protected override bool HasClan => result is ResultType.Success or ResultType.AlreadyInClan;
    }

    public string clanId = "";

    public override void List(Wire w) => w.Str(ref clanId);
}
