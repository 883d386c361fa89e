namespace Game.Meta;

public sealed class LeaveClanRequest()
    : AbstractRequest<ClanAccountResponse<LeaveClanRequest.ResultType>>(RequestType.LeaveClan)
{
    public enum ResultType
    {
        Success,
        LastMember,
    }

    /// <summary>The player knows that the clan ends with him.</summary>
    public bool ignoreLastMemeber;

    public override void List(Wire w) => w.Bool(ref ignoreLastMemeber);
}
