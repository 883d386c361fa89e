using static Game.AI.AIPropertyType;

namespace Game.AI;

/// <summary>One side of a bot's situation as a number, mostly from 0 to 1.</summary>
public sealed class AIProperty(AIPropertyType type)
{
    /// <summary>The objective that is never too far counts as this far.</summary>
    private const float NearEnough = 0.33f;

    private float _timeout;
    private float _result;

    public AIPropertyType Type => type;
    public float NormalizedValue { get; private set; }

    public void Evaluate(AIContext context) => NormalizedValue = EvaluateNormalizedValue(context);

    private float EvaluateNormalizedValue(AIContext c) =>
        type switch
        {
            AttackTargetHealth => c.attackTarget.HealthNormalized(),
            HasAttackTarget => One(c.attackTarget.Exists()),

            PrimaryWeaponEquipped => One(!c.owner.weapon.sync.isSecondaryWeaponSelected),
            PrimaryWeaponAmmo => GetAmmo(c.owner.weapon.PrimaryWeapon),
            SecondaryWeaponEquipped => One(c.owner.weapon.sync.isSecondaryWeaponSelected),
            SecondaryWeaponAmmo => GetAmmo(c.owner.weapon.SecondaryWeapon),
            Reloading => One(c.owner.reload.sync.isReloading),
            CurrentWeaponAmmo => GetAmmo(c.owner.weapon.CurrentFireWeapon),

            CharacterHealth => c.owner.HealthNormalized(),
            Aggression => c.aggression,
            CanDash => One(c.owner.dash.Ability.OrNull()?.CanUse(c.owner) == true),

            DistanceToSelectedEnemy => GetDistance(c, c.selectedEnemy),
            SelectedEnemyIsVisible => One(c.owner.CanSee(c.selectedEnemy)),
            SelectedEnemyHealth => c.selectedEnemy.HealthNormalized(),
            SelectedEnemyInEffectiveWeaponRange => c.owner.WeaponEffectivness(c.selectedEnemy),
            DistanceToPotentialEnemy => GetDistance(c, c.potentialEnemy),
            PotentialEnemyIsVisible => One(c.owner.CanSee(c.potentialEnemy)),
            PotentialEnemyHealth => c.potentialEnemy.HealthNormalized(),
            PotentialEnemyInEffectiveWeaponRange => c.owner.WeaponEffectivness(c.potentialEnemy),
            SelectedEnemyIsAlive => One(c.selectedEnemy.IsValidTarget()),
            PotentialEnemyHasBag => One(c.bagCarier.Exists() && c.bagCarier == c.potentialEnemy),
            SelectedEnemyHasBag => One(c.bagCarier.Exists() && c.bagCarier == c.selectedEnemy),

            MoneyBagOnGround => One(c.objectiveIsActive),
            DistanceToMoneyBag => GetObjectiveDistance(c),
            CharacterHasMoneyBag => One(c.HasBag),
            DistanceToFriendlyRespawn => GetDistance(c, c.respawnPosition),
            DistanceToDestintion => c.destination is { } place ? GetDistance(c, place) : 1,
            FriendlyCharacterHasBag => One(
                c.bagCarier.Exists() && !c.HasBag && c.bagCarier.GetTeamId() == c.owner.GetTeamId()
            ),
            RelativeWin => GetRelativeWin(c),
            HavePathToObjective => One(c.objectiveIsReachable),

            RandomNumber => Draw(c),
            _ => 0,
        };

    private static float One(bool isTrue) => isTrue ? 1 : 0;

    private static float GetAmmo(AbstractWeapon? weapon) =>
        !weapon.Exists() || weapon.ClipCapacity == 0 ? 0
        : weapon.ClipCapacity < 0 ? 1
        : (float)weapon.syncData.clipCapacity / weapon.ClipCapacity;

    private static float GetDistance(AIContext c, Vector3 position) =>
        Math.Clamp(c.owner.DistanceTo(position) / c.scanRadius, 0, 1);

    private static float GetDistance(AIContext c, AITarget? target) =>
        Math.Clamp(c.owner.DistanceTo(target) / c.scanRadius, 0, 1);

    private static float GetObjectiveDistance(AIContext c)
    {
        float distance = GetDistance(c, c.objectivePosition);
        return c is { objectiveIsActive: true, ignoreScanRadiusWhenMovingToObjective: true }
            ? MathF.Min(distance, NearEnough)
            : distance;
    }

    private static float GetRelativeWin(AIContext c) =>
        c.owner.GetTeamId() switch
        {
            TeamId.GANG => (c.gangScore - c.swatScore + 100) / 200f,
            TeamId.SWAT => (c.swatScore - c.gangScore + 100) / 200f,
            _ => 0.5f,
        };

    private float Draw(AIContext c)
    {
        int now = KNet.NetworkEnviroment.TimeManager.CurrentTime;
        if (now >= _timeout)
        {
            _timeout = now + c.checkRandomTime;
            _result = RandomUtils.Next(0f, 1f);
        }
        return _result;
    }
}
