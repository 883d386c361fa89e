namespace Game;

/// <summary>The catalogue of abilities.</summary>
public sealed class AbilitiesConfig : ConfigSingleton<AbilitiesConfig>
{
    public AbilityData[] abilities = [];

    public AbilityData? GetAbility(AbilityId id) => Array.Find(abilities, a => a.id == id);
}
