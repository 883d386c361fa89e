namespace Game.Meta;

public sealed class LeaveClanRequest()
    : AbstractRequest<ClanAccountResponse<LeaveClanRequest.ResultType>>(RequestType.LeaveClan)
{
    public enum ResultType
    {
        Success,
        LastMember,
    }

    /// <summary>Confirms that the clan is deleted if the player is its last member.</summary>
    public bool ignoreLastMemeber;

    public override void List(Wire w) => w.Bool(ref ignoreLastMemeber);
}
