namespace Game;

/// <summary>The catalogue of abilities.</summary>
public sealed partial class AbilitiesConfig : ConfigSingleton<AbilitiesConfig>
{
    public AbilityData[] abilities = [];

    private readonly IdTable<AbilityData, AbilityIdEnum> _abilitiesCache = new(row => row.id.value);

    public AbilityData? GetAbility(AbilityId id) => _abilitiesCache.Get(id.value, abilities);
}
