using System.Globalization;
using System.Reflection;

namespace Game;

// The parameters of an ability at each hero level.
public abstract partial class AbstractAbility : IChecked
{
    /// <summary>
    /// What each level adds to a parameter of the first level, such as "Damage 10". Unused if content lists every
    /// level.
    /// </summary>
    [Authored]
    private string[] _growth = [];

    private bool _isGrown;

    /// <summary>
    /// The parameters of an ability at one hero level. Each public field of a subclass is a parameter.
    /// </summary>
    public abstract class AbilityUpgradeData
    {
        private FieldInfo[]? _parameters;

        private FieldInfo[] Parameters =>
            _parameters ??= [
                .. GetType()
                    .GetFields(BindingFlags.Public | BindingFlags.Instance)
                    .OrderBy(f => f.MetadataToken),
            ];

        public virtual int GetNumParameters(AbstractAbility owner) => Parameters.Length;

        public virtual float GetParameterValue(int index) =>
            (uint)index < Parameters.Length
                ? Convert.ToSingle(Parameters[index].GetValue(this), CultureInfo.InvariantCulture)
                : 0;

        public string GetParameterName(int index) =>
            (uint)index < Parameters.Length ? Parameters[index].Name : "";

        internal float? Find(string name)
        {
            int index = Array.FindIndex(Parameters, f => f.Name == name);
            return index < 0 ? null : GetParameterValue(index);
        }

        /// <summary>
        /// Parses an entry such as "Damage 10": a parameter's name and what each level adds to it. Null if there is no
        /// such parameter or the number is missing.
        /// </summary>
        internal (FieldInfo Parameter, double Step)? ParseGrowth(string entry) =>
            entry.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var name, var number]
            && Array.Find(Parameters, f => f.Name == name) is { } parameter
            && double.TryParse(number, CultureInfo.InvariantCulture, out double step)
                ? (parameter, step)
                : null;

        /// <summary>Calculates the parameters of the level that is <paramref name="levels"/> above this one.</summary>
        internal AbilityUpgradeData Grow(List<(FieldInfo Parameter, double Step)> growth, int levels)
        {
            AbilityUpgradeData row = (AbilityUpgradeData)MemberwiseClone();
            foreach ((FieldInfo parameter, double step) in growth)
            {
                double value =
                    Convert.ToSingle(parameter.GetValue(this), CultureInfo.InvariantCulture) + levels * step;
                parameter.SetValue(
                    row,
                    parameter.FieldType == typeof(int) ? (int)Math.Round(value) : (object)(float)value
                );
            }
            return row;
        }
    }

    public virtual bool UsesNewUpgradeSystem => GetAbilityUpgrades() != null;

    /// <summary>One entry for each hero level; null for abilities without levels.</summary>
    public virtual IReadOnlyList<AbilityUpgradeData>? GetAbilityUpgrades() => null;

    public virtual string GetUpgradeParameterEditorName(int index) =>
        GetAbilityUpgrades() is [{ } row, ..] ? row.GetParameterName(index) : "";

    /// <summary>Creates all levels, because that logs the errors in their content.</summary>
    IEnumerable<string> IChecked.Check()
    {
        GetAbilityUpgrades();
        return [];
    }

    /// <summary>Returns all levels. If content lists only the first, the others are calculated from it once.</summary>
    protected T[] Grow<T>(ref T[] rows)
        where T : AbilityUpgradeData
    {
        if (_isGrown || rows.Length != 1)
            return rows;
        _isGrown = true;
        T first = rows[0];
        List<(FieldInfo, double)> growth = [];
        foreach (string entry in _growth)
        {
            if (first.ParseGrowth(entry) is { } read)
                growth.Add(read);
            else
                Logger.LogError(
                    $"{Object.Name}: the growth \"{entry}\" is not the name of a parameter and a number"
                );
        }
        rows = new T[Math.Max(1, GameDataConfig.Instance.heroGrowth.levels)];
        for (int i = 0; i < rows.Length; i++)
            rows[i] = (T)first.Grow(growth, i);
        return rows;
    }

    /// <summary>Sets the cooldown and the number of charges from the parameters of a level.</summary>
    public virtual void ApplyAbilityUpgradeParameters(AbilityUpgradeData row)
    {
        if (row.Find("Cooldown") is not { } cooldown)
            return;
        _cooldown = cooldown;
        _stackCount = _initalStackCount = (int)(row.Find("StackAmount") ?? 1);
        _stackCooldown = row.Find("StackCooldown") ?? cooldown;
    }

    /// <summary>Selects the parameters for the owner's hero level, which is counted from 0 here.</summary>
    public void HandleUpgradesOnSpawn(int ownerLevel)
    {
        IReadOnlyList<AbilityUpgradeData>? rows = GetAbilityUpgrades();
        upgradeIndex = rows is { Count: > 0 } ? Math.Clamp(ownerLevel, 0, rows.Count - 1) : -1;
        if (upgradeIndex >= 0)
            ApplyAbilityUpgradeParameters(rows![upgradeIndex]);
        else if (rows != null)
            Logger.LogError($"Ability {Object.Name} has no levels and can't be used");
    }

    /// <summary>The parameters for the owner's hero level; null if there are none.</summary>
    public T? GetCurrentAbilityUpgrade<T>(T[]? rows)
        where T : AbilityUpgradeData =>
        rows != null && upgradeIndex >= 0 && upgradeIndex < rows.Length ? rows[upgradeIndex] : null;
}
