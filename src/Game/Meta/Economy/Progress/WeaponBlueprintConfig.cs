namespace Game;

/// <summary>Blueprints, which upgrade a weapon.</summary>
public sealed class WeaponBlueprintConfig : ConfigSingleton<WeaponBlueprintConfig>
{
    public List<WeaponBlueprintData> items = [];

    /// <summary>If an id exists twice, the later item is returned.</summary>
    public WeaponBlueprintData? GetItem(int id) => items.FindLast(item => item.id.value == id);
}
