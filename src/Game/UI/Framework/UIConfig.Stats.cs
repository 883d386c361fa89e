namespace Game;

// How numbers of heroes, weapons and equipment are written.
public sealed partial class UIConfig
{
    public sealed class StatFormat
    {
        public UIStat stat;

        /// <summary>"0.0" shows one place behind the point.</summary>
        public string format = "0";
    }

    public StatFormat[] statFormats = [];

    /// <summary>Zeros at the end are left out.</summary>
    public string GetUIStatFormat(UIStat stat) =>
        Array.Find(statFormats, f => f.stat == stat)?.format.Replace('0', '#').Replace("#.", "0.") ?? "0";

    public DashAbility? GetDashAbility() => characterDash.OrNull()?.Get<DashAbility>();

    public Color GetEquipmentRarityColor(EquipItemRarity rarity) =>
        GetRarityColorSet(EquipConfig.Instance.GetRarity(rarity)).color;
}
