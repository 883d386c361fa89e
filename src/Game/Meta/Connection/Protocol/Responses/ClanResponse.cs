namespace Game.Meta;

public class ClanResponse<TResult> : AbstractResponse
    where TResult : struct, Enum
{
    public TResult result;

    /// <summary>Grows with each change of the player's membership.</summary>
    public uint membershipVersion;
    public Clan? clan;

    public override void List(Wire w)
    {
        w.Enum(ref result);
        w.U32(ref membershipVersion);
        w.Optional(ref clan);
    }
}
