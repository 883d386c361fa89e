/*
 * Shows one item in a tile and, where asked, a row for each value that the next level changes. The
 * SetData overloads turn their source into an icon, a name key and a finished description and end
 * up in Show, which also activates the tile. Rows are clones tracked in _statItems and are cleared
 * before new ones are added. Ability descriptions pass through Describe, which fills in the
 * numbers of the given upgrade.
 */
using System.Text.RegularExpressions;

namespace Game.UI2;

/// <summary>A tile that describes an ability, perk or weapon and how the next level changes it.</summary>
public sealed partial class AbilityItem : Component
{
    [Authored]
    private Image _image = null!;

    [Authored]
    private SceneObject? _defaultShadow;

    [Authored]
    private SceneObject? _perkShadow;

    [Authored]
    private Text _name = null!;

    [Authored]
    private Text? _descritpion;

    /// <summary>Template of a line for a changing value.</summary>
    [Authored]
    private StatItemLevelUp? _statItem;

    /// <summary>Parent of these lines.</summary>
    [Authored]
    private SceneObject? _statRoot;

    private readonly List<StatItemLevelUp> _statItems = [];

    public List<StatItemLevelUp> StatItems => _statItems;
    public bool HasStatRows => _statItem.Exists();

    public void SetData(AbilityData ability, int upgradeIndex)
    {
        string name = ability.id.GetName() ?? "";
        // The asset's icon comes first; without it, a UI kit icon named like the ability id is
        // used if there is one.
        Sprite? icon = ability.asset?.Icon ?? (UiKit.Icons.Contains(name) ? UiKit.Sprite(name) : null);
        Show(icon, ability.name, Describe(ability, upgradeIndex), false);
    }

    public void SetUpgradeData(AbilityData ability, int upgradeIndex)
    {
        SetData(ability, upgradeIndex);
        ClearStats();
        if (ability.asset is not { } template || template.GetAbilityUpgrades() is not { Count: > 0 } rows)
            return;
        // Both indexes stay inside the table. With 5 rows, index 1 compares rows 1 and 2, while
        // index 4 compares row 4 with itself and so adds no lines.
        int now = Math.Clamp(upgradeIndex, 0, rows.Count - 1),
            next = Math.Min(now + 1, rows.Count - 1);
        for (int i = 0; i < rows[now].GetNumParameters(template); i++)
        {
            float value = rows[now].GetParameterValue(i),
                then = rows[next].GetParameterValue(i);
            if (value != then)
                AddStat(template.GetUpgradeParameterEditorName(i), value, then);
        }
    }

    public void SetData(Perk perk) => Show(perk.PerkIcon, perk.PerkName, Text(perk.PerkDescription), true);

    public void SetData(WeaponData weapon, Sprite? icon)
    {
        Show(icon, Upgrades.Name(weapon), Text(weapon.description), false);
        ClearStats();
        // Without a row template nothing could be shown, so the stats are not computed.
        if (!HasStatRows)
            return;
        int level = Account.Instance.GetWeaponLevel(weapon.id);
        Dictionary<UIStat, float> next = UIStatsLogic.GetWeaponStats(weapon, level + 1);
        // Only a stat that exists at both levels with different values gets a row; one that
        // appears or vanishes is left out.
        foreach ((UIStat stat, float value) in UIStatsLogic.GetWeaponStats(weapon, level))
            if (next.TryGetValue(stat, out float then) && then != value)
                AddStat(stat.ToString(), value, then);
    }

    public void SetData(WeaponData.WeaponBuff special) =>
        Show(special.Icon, special.Name, Text(special.Description), false);

    /// <summary>
    /// The name is a text key and is translated here, whereas the description must already be final
    /// text.
    /// </summary>
    private void Show(Sprite? icon, string name, string description, bool isPerk)
    {
        // The shadows are swapped only if both exist; a tile with just one keeps it as it is.
        if (_defaultShadow.Exists() && _perkShadow.Exists())
            (_defaultShadow.IsActive, _perkShadow.IsActive) = (!isPerk, isPerk);
        _image.Sprite = icon;
        _name.Value = Text(name).ToUpperInvariant();
        if (_descritpion.Exists())
            _descritpion.Value = description;
        Object.IsActive = true;
    }

    private static string Text(string key) => TextsManager.GetText(key);

    public void ClearStats()
    {
        // The objects are destroyed before the list is emptied, since the list is how the clones
        // are found.
        foreach (StatItemLevelUp row in _statItems)
            row.Object.Destroy();
        _statItems.Clear();
    }

    private void AddStat(string name, float value, float next)
    {
        if (!_statItem.Exists())
            return;
        StatItemLevelUp row = _statItem.Clone(_statRoot ?? Object);
        row.SetData(name, value, next);
        _statItems.Add(row);
    }

    /// <summary>Inserts the values of an upgrade into the description.</summary>
    internal static string Describe(AbilityData ability, int upgradeIndex)
    {
        string text = Text(ability.description);
        // Without an asset there are no numbers to insert, so each placeholder in braces becomes
        // an ellipsis.
        if (ability.asset is not { } template)
            return Placeholder().Replace(text, "…");
        if (template.GetAbilityUpgrades() is { Count: > 0 } rows)
        {
            AbstractAbility.AbilityUpgradeData row = rows[Math.Clamp(upgradeIndex, 0, rows.Count - 1)];
            string color = (
                GameUI.GetScreen(UIScreens.CharacterCustomizationScreen) as CharacterCustomizationScreenNew
            )?.AbilityValuesColor
                ?? "#aad83e";
            // Names are lowercased and Replace is case-sensitive, so a parameter "Damage" fills
            // only "{damage}". G7 limits the value to seven significant digits, which hides float
            // noise.
            for (int i = 0; i < row.GetNumParameters(template); i++)
            {
                string name = template.GetUpgradeParameterEditorName(i);
                if (string.IsNullOrEmpty(name))
                    Logger.LogError($"Parameter {i} is null or empty");
                else
                    text = text.Replace(
                        "{" + name.ToLowerInvariant() + "}",
                        $"<color='{color}'>{row.GetParameterValue(i).ToString("G7", TextsManager.Culture)}</color>"
                    );
            }
        }
        // Whatever is still in braces matched no parameter; it is logged and stays visible in the
        // text.
        foreach (Match unknown in Placeholder().Matches(text))
            Logger.LogError($"Key {unknown.Value} not found");
        return text;
    }

    [GeneratedRegex(@"\{[^}]*\}")]
    private static partial Regex Placeholder();
}
