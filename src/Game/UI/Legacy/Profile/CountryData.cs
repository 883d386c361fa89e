namespace Game.UI;

/// <summary>A country to choose, in the player's language.</summary>
public sealed class CountryData
{
    public string name = "";
    public string countryCode = "";

    /// <summary>The player's own.</summary>
    public bool isLocal;
    public Sprite? flag;

    public bool IsValid => flag.Exists() && name != "" && countryCode != "";
}
