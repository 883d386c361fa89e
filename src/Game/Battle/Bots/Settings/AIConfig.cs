using Game.AI;

namespace Game;

/// <summary>Settings and roster of the bots.</summary>
public sealed partial class AIConfig : ConfigSingleton<AIConfig>
{
    /// <summary>Who plays when a row of the roster is wrong.</summary>
    public CharacterSpawnData.Hero defaultHeroForAi;
    public BotData[] bots = [];

    /// <summary>One a line.</summary>
    [Authored]
    private string botNames = "";
    public NavigationSettings navigationSettings = new();
    public UtilityAISettings aISettings;
    public WeaponEffectiveCurve[] weaponCurves = [];

    public string[] BotNames
    {
        get
        {
            int longest = AccountLimitationsConfig.Instance.maximumNameLength;
            return
            [
                .. botNames
                    .Split(['\r', '\n'])
                    .Select(name => name.Trim(' '))
                    .Where(name => name != "" && name.Length <= longest)
                    .Distinct(),
            ];
        }
    }

    /// <summary>How well a class of weapons does over the share of its range.</summary>
    public Curve? GetWeaponEffectiveRangeCurve(WeaponClass weaponClass)
    {
        foreach (WeaponEffectiveCurve row in weaponCurves)
            if (row.weaponClass == weaponClass)
                return row.curve;
        return null;
    }

    public struct WeaponEffectiveCurve
    {
        public WeaponClass weaponClass;
        public Curve curve;
    }

    /// <summary>How all bots think.</summary>
    public struct UtilityAISettings
    {
        /// <summary>Metres that count as far.</summary>
        public float scanRadius;

        /// <summary>Metres in which a fleeing bot looks for a safe point.</summary>
        public float retreatRadius;

        /// <summary>Metres that it runs if there is none.</summary>
        public float retreatDistance;
        public float minAggression,
            maxAggression;

        /// <summary>Metres around the base in which bots without an objective wander.</summary>
        public float minRandomDistance,
            maxRandomDistance;

        /// <summary>Seconds until they wander on, and until their mood changes.</summary>
        public float minPointsUpdateTime,
            maxPointsUpdateTime;
        public AimSettings[] aimSettings;

        /// <summary>Milliseconds in which a bot wants to reload before it does.</summary>
        public float reloadTimeout;

        public readonly AimSettings GetAimSettings(int rating)
        {
            foreach (AimSettings row in aimSettings ?? [])
                if (row.minRating <= rating && rating <= row.maxRating)
                    return row;
            return default;
        }
    }

    /// <summary>How well bots of a rating aim.</summary>
    public struct AimSettings
    {
        public int minRating,
            maxRating;

        /// <summary>Seconds between two looks at where the target is.</summary>
        public float minTargetPositionLag,
            maxTargetPositionLag;

        /// <summary>Degrees beside the target.</summary>
        public float bestTargetPositionAccuracy,
            worstTargetPositionAccuracy;
    }
}
