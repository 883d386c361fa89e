namespace Game.Meta;

/// <summary>A player as others see him.</summary>
public sealed class AccountInfo : IWired
{
    public string playerId = "";

    /// <summary>Of the clan.</summary>
    public string tag = "";
    public int tagColor;
    private string _name = "";
    public int experience;
    public int rating;
    public string countryCode = "";
    public int avatarId;
    public bool online;

    /// <summary>With the clan's tag in front.</summary>
    public string name => ClansConfig.FormatName(_name, tag, tagColor);

    /// <summary>Without.</summary>
    public string Name
    {
        get => _name;
        set => _name = value;
    }

    public void List(Wire w)
    {
        w.Str(ref playerId);
        w.Str(ref tag);
        w.U8(ref tagColor);
        w.Str(ref _name);
        w.U32(ref experience);
        w.U16(ref rating);
        w.Str(ref countryCode);
        w.U16(ref avatarId);
        w.Bool(ref online);
    }
}
