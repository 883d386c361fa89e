namespace Game.Meta;

public class ClanResponse<TResult> : AbstractResponse
    where TResult : struct, Enum
{
    public TResult result;

    /// <summary>Incremented whenever the player joins or leaves a clan.</summary>
    public uint membershipVersion;
    public Clan? clan;

    public override void List(Wire w)
    {
        w.Enum(ref result);
        w.U32(ref membershipVersion);
        w.Optional(ref clan);
    }
}
