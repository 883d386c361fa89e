namespace Game;

// Number formats for the stats of heroes, weapons and equipment.
public sealed partial class UIConfig
{
    public sealed class StatFormat
    {
        public UIStat stat;

        /// <summary>A .NET format: "0.0" shows one decimal place.</summary>
        public string format = "0";
    }

    public StatFormat[] statFormats = [];

    /// <summary>The format without trailing zeros.</summary>
    public string GetUIStatFormat(UIStat stat) =>
        Array.Find(statFormats, f => f.stat == stat)?.format.Replace('0', '#').Replace("#.", "0.") ?? "0";

    public DashAbility? GetDashAbility() => characterDash.OrNull()?.Get<DashAbility>();

    public Color GetEquipmentRarityColor(EquipItemRarity rarity) =>
        GetRarityColorSet(EquipConfig.Instance.GetRarity(rarity)).color;
}
