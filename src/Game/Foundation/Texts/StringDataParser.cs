/*
 * Turns a dotted key into display text: the first part picks the hero or weapon parser, the second
 * is the id looked up in GameDataConfig, and the third picks the value. A key with an unknown
 * kind, row or property comes back unchanged, so ordinary text passes through. Numbers are
 * formatted in the culture of TextsManager.
 */
using System.Globalization;
using Game;

namespace Utils;

/// <summary>
/// Resolves text keys that refer to a value in the catalogue: <c>hero.53.health</c>, <c>weapon.7.ammo</c>.
/// </summary>
public static class StringDataParser
{
    private const string ParseError = "PARSE_ERROR";

    /// <summary>
    /// Only the first part ignores case: "HERO.53.health" reaches the health value, but
    /// "hero.53.Health" matches no property and returns the key.
    /// </summary>
    public static string Parse(string key) =>
        key.Split('.')[0].ToLowerInvariant() switch
        {
            "hero" => ParseHeroData(key),
            "weapon" => ParseWeaponData(key),
            _ => key,
        };

    public static string ParseHeroData(string key)
    {
        string[] parts = key.Split('.');
        HeroData? hero = GameDataConfig.Instance.GetHero(ParseId(parts.ElementAtOrDefault(1)));
        if (hero == null)
        {
            Logger.LogErrorFormat("Can't parse hero data from {0} data string.", key);
            return key;
        }
        return parts.ElementAtOrDefault(2) switch
        {
            "health" when hero.upgrades.Length > 0 => Number(hero.upgrades[0].healthUiValue),
            "special_weapon_slots" => hero.abilityType == HeroData.AbilityType.SingleAbility ? "1" : "2",
            _ => key,
        };
    }

    public static string ParseWeaponData(string key)
    {
        string[] parts = key.Split('.');
        int id = ParseId(parts.ElementAtOrDefault(1));
        WeaponData? row = GameDataConfig.Instance.GetWeapon(id);
        if (row == null)
        {
            Logger.LogErrorFormat("Can't parse weapon data from {0} data string.", key);
            return key;
        }
        if (!row.asset.Exists())
        {
            Logger.LogErrorFormat("Weapon ID: {0} don't have an asset.", id);
            return key;
        }
        // Null for an asset of another kind; ammo, movement and range then give ParseError, while
        // firerate needs only the base asset.
        ProjectileWeapon? gun = row.asset as ProjectileWeapon;
        return parts.ElementAtOrDefault(2) switch
        {
            "firerate" => Number(MathF.Round(row.asset.FireRate * 60)),
            "ammo" => gun == null ? ParseError : Number(gun.ClipCapacity),
            "movement" => gun == null ? ParseError : Number(gun.RunSettings.runSpeedMult * 100),
            "range" => gun == null
                ? ParseError
                : Number(gun.CrouchSettings.aimSettings!.viewCone.Height * 10),
            _ => key,
        };
    }

    /// <summary>
    /// Returns 0 for missing or malformed text, and the callers look that up like any other id.
    /// Spaces are rejected, so " 7" also gives 0.
    /// </summary>
    public static int ParseId(string? text)
    {
        if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int id))
            return id;
        Logger.LogErrorFormat("Can't parse ID from {0} stirng", text);
        return 0;
    }

    private static string Number(float value) => value.ToString("G7", TextsManager.Culture);
}
