namespace Game.Meta;

/// <summary>Public profile of a player.</summary>
public sealed class AccountInfo : IWired
{
    public string playerId = "";

    /// <summary>Tag of the player's clan.</summary>
    public string tag = "";
    public int tagColor;
    private string _name = "";
    public int experience;
    public int rating;
    public string countryCode = "";
    public int avatarId;
    public bool online;

    /// <summary>Formatted with the clan's tag.</summary>
    public string name => ClansConfig.FormatName(_name, tag, tagColor);

    /// <summary>Without the clan's tag.</summary>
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
