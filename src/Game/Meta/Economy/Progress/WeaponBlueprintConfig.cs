namespace Game;

/// <summary>Plans that advance a weapon.</summary>
public sealed class WeaponBlueprintConfig : ConfigSingleton<WeaponBlueprintConfig>
{
    public List<WeaponBlueprintData> items = [];

    /// <summary>The later of two with one id.</summary>
    public WeaponBlueprintData? GetItem(int id) => items.FindLast(item => item.id.value == id);
}
