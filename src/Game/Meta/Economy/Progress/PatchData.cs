namespace Game;

/// <summary>A badge that players earn during a match.</summary>
public sealed class PatchData
{
    public PatchId id;
    public PatchCounterId counterId;

    /// <summary>The badge is awarded when the counter reaches this value.</summary>
    public int counterThresholdValue = 1;
    public GameResultConfig.LeaderMetricType leaderMetric;
    public int placeInMatch = 1;
    public bool playerShouldBeOnCapturePoint;
    public bool enemyShouldBeOnCapturePoint;

    // Empty lists match everything.
    public List<PatchControlPointState> capturePointStates = [];
    public List<PatchControlPointState> capturePointPrevStates = [];
    public List<DamageType> VehicleDamageTypes = [];

    public int softCurrencyReward;
    public int hardCurrencyReward;
    public int battleScoreReward;
    public int experience;
    public int victoryChestPoints;
    public int ratingStars;

    /// <summary>Players with a low rating get other rewards.</summary>
    public bool hasFirstMatchesReward;
    public PatchRewards firstMatchesReward = new();
    public CensorshipManager.ContentType censoredType;
    public Sprite? patchIcon;
    public Sprite? countIcon;
    public Sprite? censoredPatchIcon;
    public Sprite? patchIconBack;
    public string name = "";
    public string description = "";

    private PatchRewards? _regularPatchRewards;
    private PatchRewards? _specialWinOrLoseRewards;

    public Sprite? PatchIcon => CensorshipManager.IsCensored(censoredType) ? censoredPatchIcon : patchIcon;
    public Sprite? IconCount => countIcon;

    public bool IsVehicleEvent =>
        counterId
            is PatchCounterId.VehicleKillStreak
                or PatchCounterId.VehicleKillsPerRound
                or PatchCounterId.VehicleKillsIn5Seconds
                or PatchCounterId.EnemyKilledByVehicle;

    /// <summary>True if the badge can be earned by the event.</summary>
    public bool CheckEventContext(PatchEventContext? context)
    {
        if (context == null)
            return true;
        if (IsVehicleEvent)
            return context is VehicleDamageEventContext vehicle
                && (VehicleDamageTypes.Count == 0 || VehicleDamageTypes.Contains(vehicle.VehicleDamageType));
        return counterId switch
        {
            PatchCounterId.KillEnemyOnCapturePoint => context is CapturePointEventContext point
                && (!enemyShouldBeOnCapturePoint || point.isTargetOnPoint)
                && (!playerShouldBeOnCapturePoint || point.isKillerOnPoint)
                && Accepts(capturePointStates, point.controlPointState),
            PatchCounterId.ControlPointSideChanged => context is CapturePointEventContext point
                && Accepts(capturePointPrevStates, point.controlPointState),
            _ => true,
        };
    }

    private static bool Accepts(List<PatchControlPointState> states, PatchControlPointState state) =>
        states.Count == 0 || states.Contains(state) || states.Contains(PatchControlPointState.Any);

    public PatchRewards GetRewards(Meta.MatchDoneEvent result) =>
        GetRewards((int)result.previousAccount.rating);

    /// <param name="playerRating">Rating before the match; −1 to always use the regular rewards.</param>
    public PatchRewards GetRewards(int playerRating)
    {
        PatchesConfig config = PatchesConfig.Instance;
        PatchRewards rewards =
            playerRating != -1 && hasFirstMatchesReward && config.ratingOfFirstMatchesRewards >= playerRating
                ? firstMatchesReward
                : _regularPatchRewards ??= GetNormalRewards();
        if (id != config.VictoryPatch && id != config.DefeatPatch)
            return rewards;
        PatchRewards special = _specialWinOrLoseRewards ??= new();
        special.battleScoreReward = rewards.battleScoreReward;
        special.experience = rewards.experience;
        special.hardCurrencyReward = rewards.hardCurrencyReward;
        special.softCurrencyReward = rewards.softCurrencyReward;
        special.victoryChestPoints = rewards.victoryChestPoints;
        special.ratingStars = Meta.MatchDoneEvent.LatestMatchResult.numPointsAddedForVictoryOrDefeatPatch;
        return special;
    }

    public PatchRewards GetNormalRewards() =>
        new()
        {
            softCurrencyReward = softCurrencyReward,
            hardCurrencyReward = hardCurrencyReward,
            battleScoreReward = battleScoreReward,
            experience = experience,
            victoryChestPoints = victoryChestPoints,
            ratingStars = ratingStars,
        };
}
