namespace Game;

/// <summary>The catalogue of kits.</summary>
public sealed partial class KitsConfig : ConfigSingleton<KitsConfig>
{
    public KitData[] kits = [];
}
