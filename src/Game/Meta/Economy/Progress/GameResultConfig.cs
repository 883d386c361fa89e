namespace Game;

/// <summary>Rewards for a finished match and their presentation.</summary>
public sealed class GameResultConfig : ConfigSingleton<GameResultConfig>
{
    public enum LeaderMetricType
    {
        StayAliveDamageTaken = 1,
        ControlPointCapturesCount = 2,
        ControlPointCaptureTime = 3,
        KillsDuringControlPointDefense = 4,
        MoneyCaseScore = 6,
        TotalKills = 7,
        Assists = 8,
        ManDamageDealt = 9,
        VehicleDamageDealt = 10,
        VehicleKills = 11,
        MeleeKills = 12,
        ExplosiveKills = 13,
        PhysicsKills = 14,
        SniperKills = 15,
        PatchesReceived = 16,
        SoftCurrencyReceived = 17,
        MVP = 18,
        ZombieKills = 19,
        EnemyVehicleDamageDealt = 20,
        MachinegunKills = 21,
        SmgKills = 22,
        MgKills = 23,
        ShotgunKills = 24,
        PistolKills = 25,
        AchievementsReceived = 26,
        TimeCapturingPoints = 27,
        TimeCapturingZoneControlPoints = 28,
    }

    /// <summary>Rewards in one currency.</summary>
    public sealed class GameResultReward
    {
        public int perWin;
        public int perLose;
        public int perKill;
        public float perSecInGame;
        public float perSecAlive;

        // Reward by rank within the player's team.
        public int winner1;
        public int winner2;
        public int winner3;
        public int winner4;
        public int winner5;
        public int loser1;
        public int loser2;
        public int loser3;
        public int loser4;
        public int loser5;
    }

    public sealed class ModeRewards
    {
        public GameResultReward softCurrency = new();
        public GameResultReward experience = new();
        public GameResultReward keys = new();
    }

    public sealed class LeaderMetric
    {
        public LeaderMetricType leaderMetricType;
        public string name = "";
        public string description = "";
        public float averageValue = 1;
        public float mvpWeight = 1;
        public Sprite? mvpImage;
    }

    public sealed class Roulette
    {
        public sealed class PeriodicTimer
        {
            public int recoveryPeriod;
        }

        public sealed class RechargableTimer
        {
            public int recoveryPeriod;
            public int rechargePeriod;
        }

        public ItemRarity rarity;
        public KitId kitId;
        public int firstSuccessesCount;
        public float defaultChance;
        public int energyDecrement;
        public int maxEnergy;
        public float[] matchResultCoefficients = [];
        public PeriodicTimer[] periodicTimers = [];
        public RechargableTimer[] rechargableTimers = [];
    }

    public ModeRewards sharedModeRewards = new();
    public int[] firstMatchesExperienceRewards = [];
    public LeaderMetric[] leaderMetrics = [];
    public Roulette[] roulettes = [];
    public Roulette[] premiumRoulettes = [];
    public int winstreakToRateApp = 3;

    private Sprite? _blank;

    private LeaderMetric? Find(LeaderMetricType type) =>
        Array.Find(leaderMetrics, metric => metric.leaderMetricType == type);

    public string GetLeaderMetricTitul(LeaderMetricType type) =>
        Find(type) is { } metric ? TextsManager.GetText(metric.name) ?? "" : "";

    public string GetLeaderDescription(LeaderMetricType type) =>
        Find(type) is { } metric ? TextsManager.GetText(metric.description) ?? "" : "";

    /// <summary>Returns an empty sprite for metrics that are not listed.</summary>
    public Sprite? GetMetricSprite(LeaderMetricType type) =>
        Find(type) is { } metric ? metric.mvpImage : _blank ??= MakeBlank();

    private static Sprite MakeBlank() => new(new Texture(10, 10));
}
