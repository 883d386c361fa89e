namespace Game;

public sealed partial class AbilitiesConfig
{
    public BuffData[] buffs = [];
    public BuffFamilyData[] buffFamilies = [];

    private readonly IdTable<BuffData, BuffIdEnum> _buffsCache = new(row => row.id.value);
    private BuffFamilyData?[]? _familiesCache;

    public BuffData? GetBuff(BuffId id) => _buffsCache.Get(id.value, buffs);

    /// <summary>A copy of a buff, which an ability can change without affecting the catalogue.</summary>
    public BuffData? GetBuffForModification(BuffId id)
    {
        if (GetBuff(id) is not { } row)
            return null;
        BuffData copy = new();
        row.CopyTo(copy);
        return copy;
    }

    /// <summary>The families that a buff of this family deactivates; null if there are none.</summary>
    public BuffFamilyData? GetBuffFamily(BuffData.Family family)
    {
        if (_familiesCache == null)
        {
            _familiesCache = new BuffFamilyData?[(int)BuffData.Family.Count];
            foreach (BuffFamilyData row in buffFamilies)
                _familiesCache[(int)row.family] = row;
        }
        return _familiesCache[(int)family];
    }
}
