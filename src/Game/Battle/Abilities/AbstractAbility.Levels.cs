using System.Globalization;
using System.Reflection;

namespace Game;

// What an ability's figures are at each level of its owner.
public abstract partial class AbstractAbility : IChecked
{
    /// <summary>What each further level adds to the first row, as "Damage 10". Unused when every level has a row.</summary>
    [Authored]
    private string[] _growth = [];

    private bool _isGrown;

    /// <summary>One level of an ability. Its figures are its public fields.</summary>
    public abstract class AbilityUpgradeData
    {
        private FieldInfo[]? _figures;

        private FieldInfo[] Figures =>
            _figures ??= [
                .. GetType()
                    .GetFields(BindingFlags.Public | BindingFlags.Instance)
                    .OrderBy(f => f.MetadataToken),
            ];

        public virtual int GetNumParameters(AbstractAbility owner) => Figures.Length;

        public virtual float GetParameterValue(int index) =>
            (uint)index < Figures.Length
                ? Convert.ToSingle(Figures[index].GetValue(this), CultureInfo.InvariantCulture)
                : 0;

        public string GetParameterName(int index) => (uint)index < Figures.Length ? Figures[index].Name : "";

        internal float? Find(string name)
        {
            int index = Array.FindIndex(Figures, f => f.Name == name);
            return index < 0 ? null : GetParameterValue(index);
        }

        /// <summary>
        /// Reads what each level adds to a figure, as "Damage 10". Null if the row has no such figure or the number is
        /// missing.
        /// </summary>
        internal (FieldInfo Figure, double Step)? ReadGrowth(string entry) =>
            entry.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var name, var number]
            && Array.Find(Figures, f => f.Name == name) is { } figure
            && double.TryParse(number, CultureInfo.InvariantCulture, out double step)
                ? (figure, step)
                : null;

        /// <summary>This row some levels later.</summary>
        internal AbilityUpgradeData Grow(List<(FieldInfo Figure, double Step)> growth, int levels)
        {
            var row = (AbilityUpgradeData)MemberwiseClone();
            foreach ((FieldInfo figure, double step) in growth)
            {
                double value =
                    Convert.ToSingle(figure.GetValue(this), CultureInfo.InvariantCulture) + levels * step;
                figure.SetValue(
                    row,
                    figure.FieldType == typeof(int) ? (int)Math.Round(value) : (object)(float)value
                );
            }
            return row;
        }
    }

    public virtual bool UsesNewUpgradeSystem => GetAbilityUpgrades() != null;

    /// <summary>A row for each level; none for abilities without levels.</summary>
    public virtual IReadOnlyList<AbilityUpgradeData>? GetAbilityUpgrades() => null;

    public virtual string GetUpgradeParameterEditorName(int index) =>
        GetAbilityUpgrades() is [{ } row, ..] ? row.GetParameterName(index) : "";

    /// <summary>Makes the rows of all levels, because that logs the errors in them.</summary>
    IEnumerable<string> IChecked.Check()
    {
        GetAbilityUpgrades();
        return [];
    }

    /// <summary>Makes the rows that content leaves out.</summary>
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
            if (first.ReadGrowth(entry) is { } read)
                growth.Add(read);
            else
                Logger.LogError($"{Object.Name}: the growth \"{entry}\" is not a figure and a number");
        }
        rows = new T[Math.Max(1, GameDataConfig.Instance.heroGrowth.levels)];
        for (int i = 0; i < rows.Length; i++)
            rows[i] = (T)first.Grow(growth, i);
        return rows;
    }

    /// <summary>Takes cooldown and charges from a row.</summary>
    public virtual void ApplyAbilityUpgradeParameters(AbilityUpgradeData row)
    {
        if (row.Find("Cooldown") is not { } cooldown)
            return;
        _cooldown = cooldown;
        _stackCount = _initalStackCount = (int)(row.Find("StackAmount") ?? 1);
        _stackCooldown = row.Find("StackCooldown") ?? cooldown;
    }

    /// <summary>The hero's level chooses the row.</summary>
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
