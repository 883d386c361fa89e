namespace Game;

/// <summary>
/// The catalogue of badges. The groups in <see cref="GameConfig"/> determine which of them can be earned.
/// </summary>
public sealed class PatchesConfig : ConfigSingleton<PatchesConfig>, IChecked
{
    // Valid range for the kill streak at which the counter is reset.
    private const int LeastStreakEnd = 20;
    private const int MostStreakEnd = TriggerKillComponent.TriggerKillMessage.MaxKillStreak;

    /// <summary>A badge with its localized name.</summary>
    public sealed record PatchDataCached(PatchData patchData, string localizedName);

    public PatchId VictoryPatch;
    public PatchId DefeatPatch;
    public PatchGroupData[] patchGroups = [];
    public PatchData[] patches = [];

    /// <summary>If a kill earns a badge of these counters, it is not also reported as a single kill.</summary>
    public List<PatchCounterId> SkipKillEventIfScored = [];
    public List<DamageType> PossibleVehicleDamageTypes = [];

    /// <summary>Counters that are kept between matches.</summary>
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
    /// A counter is reset at its highest badge. A kill that resets the streak to 0 has no banner and no sound, and a
    /// streak that never exceeds five cannot earn a badge for ending it.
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
