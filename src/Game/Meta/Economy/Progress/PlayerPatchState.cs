using static Game.PatchCounterId;

namespace Game;

/// <summary>
/// Host-side counters of a player's actions in a match, and the badges earned with them. A counter that has reached its
/// highest badge is reset.
/// </summary>
public sealed partial class PlayerPatchState
{
    /// <summary>Number of counters; the required array size.</summary>
    public const int CountersCount = (int)Count;

    /// <summary>Index of the kill streak counter.</summary>
    public const int KillStreak = (int)PatchCounterId.KillStreak;

    private readonly string _playerId;
    private readonly TeamId _team;
    private readonly Action<PatchId>? _patchReceiveCallback;

    /// <summary>Badges by counter, in the order of the catalogue.</summary>
    private static PatchData[][] _badges = [];
    private static PatchesConfig? _badgesOf;

    /// <summary>Highest badge threshold by counter.</summary>
    private static readonly int[] CounterMaxValue = new int[CountersCount];

    public PlayerPatchState(string playerId, TeamId team, int[] counters, Action<PatchId>? onReceived)
    {
        (_playerId, _team, Counters, _patchReceiveCallback) = (playerId, team, counters, onReceived);
        PatchesConfig config = PatchesConfig.Instance;
        if (config == _badgesOf)
            return;
        _badgesOf = config;
        HashSet<PatchId> given = [.. GameConfig.Instance.patchGroups.SelectMany(group => group.patchIds)];
        _badges = new PatchData[CountersCount][];
        for (int counter = 0; counter < CountersCount; counter++)
        {
            PatchData[] all = Array.FindAll(config.patches, patch => (int)patch.counterId == counter);
            CounterMaxValue[counter] = all.Length == 0 ? 0 : all.Max(patch => patch.counterThresholdValue);
            _badges[counter] = Array.FindAll(all, patch => given.Contains(patch.id));
        }
    }

    public int[] Counters { get; }

    /// <summary>All badges earned so far, in order.</summary>
    public List<PatchId> Patches { get; } = [];

    public int GetCounter(PatchCounterId counter) => Counters[(int)counter];

    public int GetNumPatchesReceived() => Counters.Skip(1).Sum();

    private void Reset(PatchCounterId counter) => Counters[(int)counter] = 0;

    public bool IncrementCounter(PatchCounterId counter, PatchEventContext? context = null)
    {
        bool scored = false;
        return IncrementCounter(counter, null, ref scored, context);
    }

    /// <param name="filter">Only badges of these counters set <c>scored</c>; null for all.</param>
    /// <returns>True if a badge was earned.</returns>
    private bool IncrementCounter(
        PatchCounterId counter,
        List<PatchCounterId>? filter,
        ref bool scored,
        PatchEventContext? context = null
    )
    {
        int old = Counters[(int)counter]++;
        bool earned = false;
        foreach (PatchData badge in _badges[(int)counter])
            earned |= badge.CheckEventContext(context) && TryGive(badge, old, old + 1, true);
        scored |= earned && filter?.Contains(counter) != false;
        return earned;
    }

    private bool TryGive(PatchData badge, int old, int reached, bool tells)
    {
        int counter = (int)badge.counterId;
        if (old >= badge.counterThresholdValue || badge.counterThresholdValue > Counters[counter])
            return false;
        Patches.Add(badge.id);
        if (reached >= CounterMaxValue[counter])
            Counters[counter] -= CounterMaxValue[counter];
        if (tells)
            _patchReceiveCallback?.Invoke(badge.id);
        return true;
    }

    /// <summary>Debug command.</summary>
    public void DebugIncrementCounter(PatchCounterId counter) => IncrementCounter(counter);

    /// <summary>Debug command.</summary>
    public void DebugAddAllPatches(int countPerPatch, bool sendCallbackToClient)
    {
        foreach (PatchData badge in _badges.SelectMany(badges => badges))
        {
            int old = Counters[(int)badge.counterId];
            Counters[(int)badge.counterId] += countPerPatch;
            TryGive(badge, old, old + countPerPatch, sendCallbackToClient);
        }
    }
}
