namespace Game;

/// <summary>The badges of a match. Which of them can be earned is up to the groups of <see cref="GameConfig"/>.</summary>
public sealed class PatchesConfig : ConfigSingleton<PatchesConfig>, IChecked
{
    // What a kill streak may reach before its counter starts again.
    private const int LeastStreakEnd = 20;
    private const int MostStreakEnd = TriggerKillComponent.TriggerKillMessage.MaxKillStreak;

    /// <summary>A badge with its name in the player's language.</summary>
    public sealed record PatchDataCached(PatchData patchData, string localizedName);

    public PatchId VictoryPatch;
    public PatchId DefeatPatch;
    public PatchGroupData[] patchGroups = [];
    public PatchData[] patches = [];

    /// <summary>Counters whose badges make a kill more than a single kill.</summary>
    public List<PatchCounterId> SkipKillEventIfScored = [];
    public List<DamageType> PossibleVehicleDamageTypes = [];

    /// <summary>Go on from match to match.</summary>
    public PatchCounterId[] persistentPatchCounters = [];
    public float partyMatchResultExperienceMultiplier = 1;
    public float videoAdMatchResultExperienceMultiplier = 1;
    public float premiumMatchResultExperienceMultiplier = 1;
    public int ratingOfFirstMatchesRewards = 100;
    public PatchRewards rewardsLimit = new();

    private readonly IdTable<PatchGroupData, PatchGroupIdEnum> _patchGroupsCache = new(row => row.id.value);
    private readonly IdTable<PatchData, PatchIdEnum> _patchesCache = new(row => row.id.value);
    private readonly Dictionary<PatchId, PatchDataCached> _patchesCachedForBattle = [];
    private TextsManager.Language _patchLocalizationId = TextsManager.Language.None;

    /// <summary>
    /// A counter starts again at its highest badge. A kill at which the streak is back at 0 has no banner and no sound,
    /// and a streak that never gets beyond five can't be ended for a badge.
    /// </summary>
    public IEnumerable<string> Check()
    {
        int end = patches
            .Where(patch => patch.counterId == PatchCounterId.KillStreak)
            .Select(patch => patch.counterThresholdValue)
            .DefaultIfEmpty()
            .Max();
        if (end is < LeastStreakEnd or > MostStreakEnd)
            yield return $"The highest badge for kill streaks is at {end}, not between {LeastStreakEnd} and {MostStreakEnd}";
    }

    public PatchData? GetPatch(PatchId id) => _patchesCache.Get(id.value, patches);

    public PatchGroupData? GetPatchGroup(PatchGroupId id) => _patchGroupsCache.Get(id.value, patchGroups);

    public PatchDataCached? GetPatchForBattle(PatchId id)
    {
        if (_patchLocalizationId != LocalSettings.Instance.Language)
        {
            _patchLocalizationId = LocalSettings.Instance.Language;
            _patchesCachedForBattle.Clear();
        }
        if (
            !_patchesCachedForBattle.TryGetValue(id, out PatchDataCached? cached) && GetPatch(id) is { } patch
        )
            _patchesCachedForBattle[id] = cached = new(patch, TextsManager.GetText(patch.name) ?? "");
        return cached;
    }
}
