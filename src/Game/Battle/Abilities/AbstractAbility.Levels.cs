using System.Globalization;
using System.Reflection;

namespace Game;

// Ability stats per hero level.
public abstract partial class AbstractAbility
{
    /// <summary>
    /// What each level adds to the stats of the first row, as "Damage 10". Unused when content defines a row per level.
    /// </summary>
    [Authored]
    private string[] _growth = [];

    private bool _isGrown;

    /// <summary>
    /// The stats of an ability at one hero level: the public fields of the subclass. The hero screen lists them in order
    /// of declaration, and content refers to them by name, so renaming a field requires changing content too.
    /// </summary>
    public abstract class AbilityUpgradeData
    {
        private FieldInfo[]? _stats;

        private FieldInfo[] Stats =>
            _stats ??= [
                .. GetType()
                    .GetFields(BindingFlags.Public | BindingFlags.Instance)
                    .OrderBy(f => f.MetadataToken),
            ];

        internal abstract float CooldownSeconds { get; }
        internal virtual int Charges => 1;

        /// <summary>Seconds until a spent charge is refilled.</summary>
        internal virtual float ChargeSeconds => CooldownSeconds;

        public virtual int GetNumParameters(AbstractAbility owner) => Stats.Length;

        public virtual float GetParameterValue(int index) =>
            (uint)index < Stats.Length
                ? Convert.ToSingle(Stats[index].GetValue(this), CultureInfo.InvariantCulture)
                : 0;

        public string GetParameterName(int index) => (uint)index < Stats.Length ? Stats[index].Name : "";

        /// <summary>This row's stats after the given number of further levels.</summary>
        internal AbilityUpgradeData Grow(string[] growth, int levels)
        {
            var row = (AbilityUpgradeData)MemberwiseClone();
            foreach (string entry in growth)
            {
                string[] parts = entry.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                int index = Array.FindIndex(Stats, f => f.Name == parts[0]);
                if (index < 0)
                    throw new FormatException(
                        $"Growth \"{entry}\" names no field of {GetType().DeclaringType?.Name}.{GetType().Name}"
                    );
                FieldInfo stat = Stats[index];
                double value =
                    GetParameterValue(index) + levels * double.Parse(parts[1], CultureInfo.InvariantCulture);
                stat.SetValue(
                    row,
                    stat.FieldType == typeof(int) ? (int)Math.Round(value) : (object)(float)value
                );
            }
            return row;
        }
    }

    public virtual bool UsesNewUpgradeSystem => GetAbilityUpgrades() != null;

    /// <summary>One row per hero level; null for abilities without levels.</summary>
    public virtual IReadOnlyList<AbilityUpgradeData>? GetAbilityUpgrades() => null;

    public virtual string GetUpgradeParameterEditorName(int index) =>
        GetAbilityUpgrades() is [{ } row, ..] ? row.GetParameterName(index) : "";

    /// <summary>Generates the rows of the higher levels when content defines only the first one.</summary>
    protected T[] Grow<T>(ref T[] rows)
        where T : AbilityUpgradeData
    {
        if (_isGrown || rows.Length != 1)
            return rows;
        _isGrown = true;
        T first = rows[0];
        rows = new T[Math.Max(1, GameDataConfig.Instance.heroGrowth.levels)];
        for (int i = 0; i < rows.Length; i++)
            rows[i] = (T)first.Grow(_growth, i);
        return rows;
    }

    /// <summary>Sets cooldown and charges from the row.</summary>
    public virtual void ApplyAbilityUpgradeParameters(AbilityUpgradeData row)
    {
        _cooldown = row.CooldownSeconds;
        _stackCount = _initalStackCount = row.Charges;
        _stackCooldown = row.ChargeSeconds;
    }

    /// <summary>Selects the row of the hero's level, counted from 0.</summary>
    public void HandleUpgradesOnSpawn(int ownerLevel)
    {
        IReadOnlyList<AbilityUpgradeData>? rows = GetAbilityUpgrades();
        upgradeIndex = rows is { Count: > 0 } ? Math.Clamp(ownerLevel, 0, rows.Count - 1) : -1;
        if (upgradeIndex >= 0)
            ApplyAbilityUpgradeParameters(rows![upgradeIndex]);
        else if (rows != null)
            Logger.LogError($"Ability {Object.Name} has no levels and can't be used");
    }

    /// <summary>The row of the owner's level.</summary>
    public T? GetCurrentAbilityUpgrade<T>(T[]? rows)
        where T : AbilityUpgradeData =>
        rows != null && upgradeIndex >= 0 && upgradeIndex < rows.Length ? rows[upgradeIndex] : null;
}
