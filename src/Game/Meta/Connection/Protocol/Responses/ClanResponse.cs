namespace Game.Meta;

public class ClanResponse<TResult> : AbstractResponse
    where TResult : struct, Enum
{
    public TResult result;

    /// <summary>Incremented whenever the player joins or leaves a clan.</summary>
    public uint membershipVersion;
    public Clan? clan;

    /// <summary>Whether the clan is serialized with this result.</summary>
    protected virtual bool HasClan => true;

    public override void List(Wire w)
    {
        w.Enum(ref result);
        if (!HasClan)
            return;
        w.U32(ref membershipVersion);
        w.Optional(ref clan);
    }
}
