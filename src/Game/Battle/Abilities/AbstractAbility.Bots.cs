namespace Game;

// How bots decide whether to use an ability.
public abstract partial class AbstractAbility
{
    /// <summary>Compares a character's health with the value of a few seconds ago.</summary>
    public sealed class HealthDiffTracker(float interval)
    {
        private float _lastValue;
        private double _valueTime;

        public void Refresh(Character? character)
        {
            if (!character.Exists() || Clock.Real < _valueTime)
                return;
            _lastValue = GetShare(character);
            _valueTime = Clock.Real + interval;
        }

        /// <summary>Change of health as a share of the maximum, from -1 to 1; negative after damage.</summary>
        public float GetNormalizedHealthDiff(Character? character)
        {
            Refresh(character);
            return character.Exists() ? GetShare(character) - _lastValue : 0;
        }

        public void ResetHistory() => _valueTime = 0;

        private static float GetShare(Character character) =>
            (float)character.Health.GetValue() / Math.Max(1, character.Health.GetMaxValue());
    }

    /// <summary>Checks that bots use to decide. Distances are in metres; only living enemies count.</summary>
    public static class BotUtil
    {
        public static bool CheckChance(float probability) => RandomUtils.Next(1f) < probability;

        public static bool IsTimePassedSinceRespawn(Character owner, float seconds) =>
            seconds < owner.TimeSinceRespawn;

        /// <summary>Whether any living character aims at the owner.</summary>
        public static bool IsUnderFire(Character owner)
        {
            foreach (Character character in BattleManager.Instance.Characters)
                if (
                    character.Exists()
                    && !character.IsDead
                    && character.aim.Exists()
                    && character.aim.sync.aimTarget == owner.BattleEntity
                )
                    return true;
            return false;
        }

        public static bool IsTargetInRange(Character owner, AITarget? target, float radius) =>
            target.Exists() && Vector3.Distance(owner.Object.Position, target.Object.Position) < radius;

        public static bool WasDamagedBy(Character owner, Character enemy) => owner.Health.WasDamagedBy(enemy);

        public static Character? GetClosestEnemyWhoDamagedOwner(Character owner, out float distance) =>
            GetClosestEnemy(owner, -1, float.MaxValue, out distance, true);

        public static Character? GetClosestEnemy(Character owner, float min, out float distance) =>
            GetClosestEnemy(owner, min, float.MaxValue, out distance);

        /// <summary>
        /// The closest enemy who is farther away than <paramref name="min"/> and closer than <paramref name="max"/>.
        /// </summary>
        public static Character? GetClosestEnemy(
            Character owner,
            float min,
            float max,
            out float distance,
            bool hasDamagedOwner = false
        )
        {
            Character? closest = null;
            distance = float.MaxValue;
            foreach (Character enemy in BattleManager.Instance.Characters)
            {
                if (!IsLivingEnemy(owner, enemy) || hasDamagedOwner && !WasDamagedBy(owner, enemy))
                    continue;
                float d = Vector3.Distance(owner.Object.Position, enemy.Object.Position);
                if (d <= min || d >= max || d >= distance)
                    continue;
                distance = d;
                closest = enemy;
            }
            return closest;
        }

        public static int NumEnemiesInRange(Character owner, float max)
        {
            int count = 0;
            foreach (Character enemy in BattleManager.Instance.Characters)
                if (IsLivingEnemy(owner, enemy) && IsTargetInRange(owner, enemy, max))
                    count++;
            return count;
        }

        public static bool IsThereAnyEnemyInRange(Character owner, float min, float max = float.MaxValue) =>
            GetClosestEnemy(owner, min, max, out _) != null;

        /// <summary>
        /// True with the given probability, if an enemy is in front of the owner, at most <paramref name="angle"/>
        /// degrees to either side.
        /// </summary>
        public static bool WantsToShoot(Character owner, float chance, float min, float max, float angle) =>
            CheckChance(chance) && IsThereEnemyInCone(owner, min, max, -angle, angle);

        /// <summary>
        /// Angles are in degrees from the direction in which the owner looks; positive is to the right.
        /// </summary>
        public static bool IsThereEnemyInCone(
            Character owner,
            float min,
            float max,
            float minAngle,
            float maxAngle
        )
        {
            foreach (Character enemy in BattleManager.Instance.Characters)
            {
                if (!IsLivingEnemy(owner, enemy))
                    continue;
                Vector3 way = owner.Object.ToLocal(enemy.Object.Position);
                float distance = Vector3.Distance(owner.Object.Position, enemy.Object.Position);
                float angle = float.RadiansToDegrees(Trig.Atan2(way.X, way.Z));
                if (distance > min && distance < max && angle > minAngle && angle < maxAngle)
                    return true;
            }
            return false;
        }

        /// <param name="percent">Lost health in percent of the maximum, from 0 to 100.</param>
        public static bool IsHealthDroppedByPercent(
            Character owner,
            HealthDiffTracker? tracker,
            float percent
        ) => tracker != null && tracker.GetNormalizedHealthDiff(owner) <= -percent / 100;

        // The heroes of a player's other presets exist in the scene, but are inactive: they don't count as enemies.
        private static bool IsLivingEnemy(Character owner, Character other) =>
            other.Exists()
            && !other.IsDead
            && other.Object.IsActive
            && other.GetTeamId() != owner.GetTeamId();
    }
}
