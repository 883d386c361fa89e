/*
 * Answers questions of the bots about a target's distance, visibility and health and about the
 * equipped weapon. The queries rest on IsValidTarget and give a neutral result for a missing or
 * invalid target, so callers can pass null.
 */
using System.Diagnostics.CodeAnalysis;

namespace Game.AI;

/// <summary>Queries about distance, visibility and weapons for bots.</summary>
public static class CharacterExtensions
{
    /// <summary>
    /// Exists is tested first, so the target is never asked when it is null.
    /// </summary>
    public static bool IsValidTarget([NotNullWhen(true)] this AITarget? target) =>
        target.Exists() && target.GetIsValidTarget();

    public static float HealthNormalized(this AITarget? target) =>
        target.IsValidTarget() ? target.GetHealthNormalized() : 0;

    /// <summary>
    /// An invalid target is infinitely far for practical purposes: it loses a search for the
    /// nearest and counts as out of weapon range.
    /// </summary>
    public static float DistanceTo(this Character character, AITarget? target) =>
        target.IsValidTarget() && target.GetTransform() is { } place
            ? character.DistanceTo(place.Position)
            : float.MaxValue;

    public static float DistanceTo(this Character character, Vector3 position) =>
        Vector3.Distance(character.Object.Position, position);

    /// <summary>Whether the target is within the weapon's view range and nothing stands in the way of aiming at it.</summary>
    public static bool CanSee(this Character character, AITarget? other)
    {
        if (
            GetAimSettings(character) is not { } aim
            || !other.IsValidTarget()
            || other.GetEnemyAimTarget() is not { } target
        )
            return false;
        // Range and line of sight start at the aim's viewpoint, not at the character's position.
        Vector3 origin = character.aim.GetPointOfViewPosition();
        return Vector3.Distance(origin, target.Position) <= aim.viewCone.Height
            && character.aim.IsInSight(origin, target.Position, (other as Character)?.BattleEntity);
    }

    /// <summary>How effective the equipped weapon is at the target's distance.</summary>
    public static float WeaponEffectivness(this Character character, AITarget? target)
    {
        if (
            character.weapon.sync.currentMainWeapon.OrNull() is not ProjectileWeapon weapon
            || GetAimSettings(character) is not { } aim
            || !target.IsValidTarget()
        )
            return 0;
        // Distance as a fraction of the view range: 10 m at a range of 40 m evaluates the curve at
        // 0.25. Beyond 1, or without a curve for the weapon class, the result is 0.
        float distance = character.DistanceTo(target) / aim.viewCone.Height;
        return distance > 1
            ? 0
            : AIConfig.Instance.GetWeaponEffectiveRangeCurve(weapon.Class)?.Evaluate(distance) ?? 0;
    }

    /// <summary>
    /// Null as soon as the weapon, its settings or its aim settings are missing.
    /// </summary>
    private static AimWeaponSettings? GetAimSettings(Character character) =>
        character
            .weapon.sync.currentMainWeapon.OrNull()
            ?.GetSettings(character)
            .OrNull()
            ?.aimSettings.OrNull();
}
