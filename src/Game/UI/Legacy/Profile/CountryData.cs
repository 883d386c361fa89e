namespace Game.UI;

/// <summary>A country to choose, with its localized name.</summary>
public sealed class CountryData
{
    public string name = "";
    public string countryCode = "";

    /// <summary>The country of the local player.</summary>
    public bool isLocal;
    public Sprite? flag;

    public bool IsValid => flag.Exists() && name != "" && countryCode != "";
}
