namespace Game;

/// <summary>One ability of the catalogue.</summary>
public sealed class AbilityData
{
    public AbilityId id;
    public Upgrade[] upgrades = [];

    public sealed class Upgrade
    {
        public int id;
    }
}
