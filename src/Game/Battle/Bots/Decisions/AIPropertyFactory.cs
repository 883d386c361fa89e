/*
 * Maps each property type to an object that computes it from a bot's context.
 * AIPropertiesContainer calls CreateProperty for a type it doesn't hold yet and evaluates the
 * result later, so the lambdas capture nothing and receive the context each time. Numbers go
 * through Share and yes-or-no questions through Fact, while RandomNumber has its own class because
 * it must remember its last draw. A type without an entry here yields null, which the container
 * logs as an error.
 */
using static Game.AI.AIPropertyType;

namespace Game.AI;

/// <summary>Creates the functions that compute properties from a bot's context.</summary>
public static class AIPropertyFactory
{
    /// <summary>Distance value of an objective for which the scan radius is ignored.</summary>
    private const float NearEnough = 0.33f;

    /// <summary>Null for group headings.</summary>
    public static AIProperty? CreateProperty(AIPropertyType type) =>
        type switch
        {
            AttackTargetHealth => Share(c => c.attackTarget.HealthNormalized()),
            HasAttackTarget => Fact(c => c.attackTarget.Exists()),

            PrimaryWeaponEquipped => Fact(c => !c.owner.weapon.sync.isSecondaryWeaponSelected),
            PrimaryWeaponAmmo => Share(c => GetAmmo(c.owner.weapon.PrimaryWeapon)),
            SecondaryWeaponEquipped => Fact(c => c.owner.weapon.sync.isSecondaryWeaponSelected),
            SecondaryWeaponAmmo => Share(c => GetAmmo(c.owner.weapon.SecondaryWeapon)),
            Reloading => Fact(c => c.owner.reload.sync.isReloading),
            CurrentWeaponAmmo => Share(c => GetAmmo(c.owner.weapon.CurrentFireWeapon)),

            CharacterHealth => Share(c => c.owner.HealthNormalized()),
            Aggression => Share(c => c.aggression),
            CanDash => Fact(c => c.owner.dash.Ability.OrNull()?.CanUse(c.owner) == true),

            DistanceToSelectedEnemy => Share(c => GetDistance(c, c.selectedEnemy)),
            SelectedEnemyIsVisible => Fact(c => c.owner.CanSee(c.selectedEnemy)),
            SelectedEnemyHealth => Share(c => c.selectedEnemy.HealthNormalized()),
            SelectedEnemyInEffectiveWeaponRange => Share(c => c.owner.WeaponEffectivness(c.selectedEnemy)),
            DistanceToPotentialEnemy => Share(c => GetDistance(c, c.potentialEnemy)),
            PotentialEnemyIsVisible => Fact(c => c.owner.CanSee(c.potentialEnemy)),
            PotentialEnemyHealth => Share(c => c.potentialEnemy.HealthNormalized()),
            PotentialEnemyInEffectiveWeaponRange => Share(c => c.owner.WeaponEffectivness(c.potentialEnemy)),
            SelectedEnemyIsAlive => Fact(c => c.selectedEnemy.IsValidTarget()),
            PotentialEnemyHasBag => Fact(c => c.bagCarier.Exists() && c.bagCarier == c.potentialEnemy),
            SelectedEnemyHasBag => Fact(c => c.bagCarier.Exists() && c.bagCarier == c.selectedEnemy),

            MoneyBagOnGround => Fact(c => c.objectiveIsActive),
            DistanceToMoneyBag => Share(GetObjectiveDistance),
            CharacterHasMoneyBag => Fact(c => c.HasBag),
            DistanceToFriendlyRespawn => Share(c => GetDistance(c, c.respawnPosition)),
            DistanceToDestintion => Share(c => c.destination is { } place ? GetDistance(c, place) : 1),
            FriendlyCharacterHasBag => Fact(c =>
                c.bagCarier.Exists() && !c.HasBag && c.bagCarier.GetTeamId() == c.owner.GetTeamId()
            ),
            RelativeWin => Share(GetRelativeWin),
            HavePathToObjective => Fact(c => c.objectiveIsReachable),

            RandomNumber => new RandomNumberAIProperty(),
            _ => null,
        };

    /// <summary>
    /// Passes the number on without clamping, so each function has to keep its own range.
    /// </summary>
    private static Rule Share(Func<AIContext, float> value) => new(value);

    /// <summary>
    /// Gives exactly 1 or 0, which matters because boolean considerations compare the value with ==
    /// to the expected one.
    /// </summary>
    private static Rule Fact(Predicate<AIContext> isTrue) => new(c => isTrue(c) ? 1 : 0);

    /// <summary>
    /// A missing weapon or a capacity of 0 counts as empty, which also avoids dividing by 0. A
    /// negative capacity counts as full. Otherwise 10 rounds of 30 give 0.33.
    /// </summary>
    private static float GetAmmo(AbstractWeapon? weapon) =>
        !weapon.Exists() || weapon.ClipCapacity == 0 ? 0
        : weapon.ClipCapacity < 0 ? 1
        : (float)weapon.syncData.clipCapacity / weapon.ClipCapacity;

    /// <summary>
    /// Grows from 0 at the bot to 1 at the scan radius and stays 1 beyond it: with a radius of 30,
    /// 15 m gives 0.5 and 45 m gives 1. The radius has to be above 0.
    /// </summary>
    private static float GetDistance(AIContext c, Vector3 position) =>
        Math.Clamp(c.owner.DistanceTo(position) / c.scanRadius, 0, 1);

    /// <summary>
    /// Same scale for a target, which goes to DistanceTo without a null check here.
    /// </summary>
    private static float GetDistance(AIContext c, AITarget? target) =>
        Math.Clamp(c.owner.DistanceTo(target) / c.scanRadius, 0, 1);

    /// <summary>
    /// With the flag set and the objective active, a distance of 0.8 becomes 0.33, while 0.1 stays
    /// 0.1. So a far objective still looks fairly near, and a nearer one keeps its real value.
    /// </summary>
    private static float GetObjectiveDistance(AIContext c)
    {
        float distance = GetDistance(c, c.objectivePosition);
        return c is { objectiveIsActive: true, ignoreScanRadiusWhenMovingToObjective: true }
            ? MathF.Min(distance, NearEnough)
            : distance;
    }

    /// <summary>
    /// An equal score gives 0.5. At 75 to 25 the leading team gets (50 + 100) / 200 = 0.75 and the
    /// other 0.25. The result isn't clamped, so it leaves 0 to 1 once the lead exceeds 100.
    /// </summary>
    private static float GetRelativeWin(AIContext c) =>
        c.owner.GetTeamId() switch
        {
            TeamId.GANG => (c.gangScore - c.swatScore + 100) / 200f,
            TeamId.SWAT => (c.swatScore - c.gangScore + 100) / 200f,
            _ => 0.5f,
        };

    /// <summary>A stateless property.</summary>
    private sealed class Rule(Func<AIContext, float> value) : AIProperty
    {
        /// <summary>
        /// Reads the context only when evaluated, so later changes to it reach the decisions with
        /// the next EvaluateProperties.
        /// </summary>
        protected override float EvaluateNormalizedValue(AIContext context) => value(context);
    }
}
