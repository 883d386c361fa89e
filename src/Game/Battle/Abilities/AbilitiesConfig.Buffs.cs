namespace Game;

public sealed partial class AbilitiesConfig
{
    public BuffData[] buffs = [];
    public BuffFamilyData[] buffFamilies = [];

    private readonly IdTable<BuffData, BuffIdEnum> _buffsCache = new(row => row.id.value);
    private BuffFamilyData?[]? _familiesCache;

    public BuffData? GetBuff(BuffId id) => _buffsCache.Get(id.value, buffs);

    /// <summary>A copy that an ability can write its own values into.</summary>
    public BuffData? GetBuffForModification(BuffId id)
    {
        if (GetBuff(id) is not { } row)
            return null;
        BuffData copy = new();
        row.CopyTo(copy);
        return copy;
    }

    /// <summary>What a family shuts out, if anything.</summary>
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
