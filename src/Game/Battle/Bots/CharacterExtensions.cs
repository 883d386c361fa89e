using System.Diagnostics.CodeAnalysis;

namespace Game.AI;

/// <summary>Queries about distance, visibility and weapons for bots.</summary>
public static class CharacterExtensions
{
    public static bool IsValidTarget([NotNullWhen(true)] this AITarget? target) =>
        target.Exists() && target.GetIsValidTarget();

    public static float HealthNormalized(this AITarget? target) =>
        target.IsValidTarget() ? target.GetHealthNormalized() : 0;

    public static float DistanceTo(this Character character, AITarget? target) =>
        target.IsValidTarget() && target.GetTransform() is { } place
            ? character.DistanceTo(place.Position)
            : float.MaxValue;

    public static float DistanceTo(this Character character, Vector3 position) =>
        Vector3.Distance(character.Object.Position, position);

    /// <summary>Whether the target is within the weapon's view range with a clear line of sight.</summary>
    public static bool CanSee(this Character character, AITarget? other)
    {
        if (
            GetAimSettings(character) is not { } aim
            || !other.IsValidTarget()
            || other.GetEnemyAimTarget() is not { } target
        )
            return false;
        Vector3 origin = character.aim.GetAimOrigin().Position;
        float distance = Vector3.Distance(origin, target.Position);
        return distance <= aim.viewCone.Height
            && !Physics.Line(origin, target.Position, character.aim.AimLayer, false, out _);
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
        float distance = character.DistanceTo(target) / aim.viewCone.Height;
        return distance > 1
            ? 0
            : AIConfig.Instance.GetWeaponEffectiveRangeCurve(weapon.Class)?.Evaluate(distance) ?? 0;
    }

    private static AimWeaponSettings? GetAimSettings(Character character) =>
        character
            .weapon.sync.currentMainWeapon.OrNull()
            ?.GetSettings(character)
            .OrNull()
            ?.aimSettings.OrNull();
}
