namespace Game;

/// <summary>Settings and roster of the bots.</summary>
public sealed partial class AIConfig : ConfigSingleton<AIConfig>
{
    /// <summary>Used when an entry of the roster is invalid.</summary>
    public CharacterSpawnData.Hero defaultHeroForAi;
    public BotData[] bots = [];

    /// <summary>One name per line.</summary>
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

    /// <summary>Weapon effectiveness by distance, as a fraction of the weapon's range.</summary>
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

    /// <summary>Utility AI settings shared by all bots.</summary>
    public struct UtilityAISettings
    {
        /// <summary>Distance in metres that counts as far.</summary>
        public float scanRadius;

        /// <summary>Radius in metres in which a fleeing bot looks for a safe point.</summary>
        public float retreatRadius;

        /// <summary>Distance in metres that it flees if there is no safe point.</summary>
        public float retreatDistance;
        public float minAggression,
            maxAggression;

        /// <summary>Radius in metres around the base in which bots without an objective wander.</summary>
        public float minRandomDistance,
            maxRandomDistance;

        /// <summary>Seconds until bots wander on, and until their random number is redrawn.</summary>
        public float minPointsUpdateTime,
            maxPointsUpdateTime;
        public AimSettings[] aimSettings;

        /// <summary>Milliseconds for which reloading must stay the best action before the bot reloads.</summary>
        public float reloadTimeout;

        public readonly AimSettings GetAimSettings(int rating)
        {
            foreach (AimSettings row in aimSettings ?? [])
                if (row.minRating <= rating && rating <= row.maxRating)
                    return row;
            return default;
        }
    }

    /// <summary>Aiming accuracy of bots by rating.</summary>
    public struct AimSettings
    {
        public int minRating,
            maxRating;

        /// <summary>Seconds between updates of the target's position.</summary>
        public float minTargetPositionLag,
            maxTargetPositionLag;

        /// <summary>Error in degrees.</summary>
        public float bestTargetPositionAccuracy,
            worstTargetPositionAccuracy;
    }
}
