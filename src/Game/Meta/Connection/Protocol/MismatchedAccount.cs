namespace Game.Meta;

/// <summary>Another account that is already linked to the social login. The player chooses one of the two.</summary>
public sealed class MismatchedAccount : IWired
{
    public string tag = "";
    public int tagColor;
    public string name = "";
    public int experience;
    public int rating;
    public string countryCode = "";
    public int avatarId;
    public long softCurrency;
    public long hardCurrency;

    public void List(Wire w)
    {
        w.Str(ref tag);
        w.U8(ref tagColor);
        w.Str(ref name);
        w.U32(ref experience);
        w.U32(ref rating);
        w.Str(ref countryCode);
        w.U16(ref avatarId);
        w.U64(ref softCurrency);
        w.U64(ref hardCurrency);
    }
}
