/*
 * Picks the stat that FactorModificator multiplies: class 0 means the shared spread of all
 * weapons, another value the entry of that class.
 */
namespace Game;

/// <summary>Multiplies the spread of all weapons, or of one weapon class.</summary>
public sealed class MultAccuracyModificator : FactorModificator
{
    [Authored]
    private WeaponClass _class;

    protected override ModifiedValue? GetStat(ModificatorsLogic stats) =>
        _class.value == 0
            ? stats.accuracyMultMod
            : stats.accuracyMultsByHeroClass.GetValueOrDefault(_class.value);

    public override void Modify(Character character)
    {
        // The entry must exist before the base class looks it up, or the factor would be dropped
        // silently. It starts at the neutral 1.
        if (_class.value != 0)
            character.modificators.accuracyMultsByHeroClass.TryAdd(_class.value, new(1));
        base.Modify(character);
    }
}
