namespace Game.Meta;

/// <summary>The fields with which each record of a clan begins.</summary>
public abstract class ClanHeader : IWired
{
    public string clanId = "";
    public string country = "";
    public string name = "";
    public string tag = "";
    public int tagColor;
    public int iconId;

    public virtual void List(Wire w)
    {
        w.Str(ref clanId);
        w.Str(ref country);
        w.Str(ref name);
        w.Str(ref tag);
        w.U8(ref tagColor);
        w.U16(ref iconId);
    }
}
