namespace Game.AI;

/// <summary>
/// Coordinates the fight for the money case: bots first wait around it, then go for it. Once it is carried, some bots
/// attack and some defend the carrier.
/// </summary>
public sealed class DeathmatchBagAiManager : AiManager
{
    // Number of bots that follow the carrier of the case: the nearest ones of each side when it changed hands.
    private const int TargetAttackersCount = 2;
    private const int TargetDefendersCount = 2;

    public enum AiHint
    {
        /// <summary>Fights freely.</summary>
        DefaultDeathmatch,
        DefendBagCarrier,
        AttackBagCarrier,
        GrabTheBag,
        RunToBaseAndStayThere,
        RunToZoneAroundCrystalProtection,
    }

    private readonly List<AIContext> _bagDefenders = [];
    private readonly List<AIContext> _bagAttackers = [];
    private readonly Dictionary<AIContext, AiHint> _aiHints = [];

    /// <summary>The carrier for which both groups were chosen.</summary>
    private Character? _bagCarrier;
    private int _numPreviousContextCount;
    private DeathmatchGameLogic? _gameLogic;
    private bool _crystalProtectionDestroyed;

    public AiHint GetHint(AIContext context) => _aiHints.GetValueOrDefault(context);

    protected override bool ShouldExcludeFromPickingClosestAlive(AIContext context) =>
        context.owner == _bagCarrier;

    protected override void UpdateLogic()
    {
        ChangesMade = RegisteredContexts.Count != _numPreviousContextCount;
        _numPreviousContextCount = RegisteredContexts.Count;
        NavigationManager.Instance.UpdateTargetItem(PickableItemType.None);
        _gameLogic ??= BattleManager.Instance.GameLogic as DeathmatchGameLogic;
        UpdateCrystalProtectionStatus();
        if (_crystalProtectionDestroyed)
            UpdateLogicWithBagUnlocked();
        if (ChangesMade)
            ApplyChanges();
    }

    private void UpdateCrystalProtectionStatus()
    {
        if (_crystalProtectionDestroyed || _gameLogic == null)
            return;
        _crystalProtectionDestroyed = (_gameLogic.ObjectProtectingCrystal.OrNull()?.GetValue() ?? 0) < 1;
        ChangesMade |= _crystalProtectionDestroyed;
    }

    private void ApplyChanges()
    {
        foreach (AIContext context in RegisteredContexts)
            _aiHints[context] = SelectHint(context);
    }

    /// <summary>Debug output: calls <see cref="ApplyChanges"/> and logs the task of each bot.</summary>
    public void ApplyChangesDebug()
    {
        ApplyChanges();
        Logger.LogWarning("--- DM Bag Changed:");
        Logger.LogWarning($"- Have Bag Carrier: {_bagCarrier.Exists()}");
        Logger.LogWarning($"- Num Attackers: {_bagAttackers.Count}");
        Logger.LogWarning($"- Num Defenders: {_bagDefenders.Count}");
        foreach (AIContext context in RegisteredContexts)
            Logger.LogWarning(
                $"{context.owner.Object.Name} ({context.owner.GetTeamId()}) hint = {GetHint(context)}"
            );
        Logger.LogWarning("");
    }

    /// <summary>Both groups stay the same until the carrier changes; dead bots are replaced.</summary>
    private void UpdateLogicWithBagUnlocked()
    {
        Character? carrier = NavigationManager.Instance.BagCarrier;
        if (carrier != _bagCarrier)
        {
            _bagCarrier = carrier;
            _bagAttackers.Clear();
            _bagDefenders.Clear();
            ChangesMade = true;
        }
        if (carrier == null)
            return;
        Fill(_bagAttackers, TargetAttackersCount, carrier, true);
        Fill(_bagDefenders, TargetDefendersCount, carrier, false);
    }

    private void Fill(List<AIContext> group, int count, Character carrier, bool areOpponents)
    {
        RemoveDeadOnes(group);
        if (group.Count >= count)
            return;
        List<AIContext> more = SelectClosestAliveCharacters(
            carrier.GetTeamId(),
            count - group.Count,
            carrier.Object.Position,
            areOpponents,
            group
        );
        group.AddRange(more);
        ChangesMade |= more.Count > 0;
    }

    private AiHint SelectHint(AIContext context) =>
        _gameLogic == null ? AiHint.DefaultDeathmatch
        : !_crystalProtectionDestroyed ? AiHint.RunToZoneAroundCrystalProtection
        : _bagCarrier == null ? AiHint.GrabTheBag
        : context.owner == _bagCarrier ? AiHint.RunToBaseAndStayThere
        : _bagAttackers.Contains(context) ? AiHint.AttackBagCarrier
        : _bagDefenders.Contains(context) ? AiHint.DefendBagCarrier
        : AiHint.DefaultDeathmatch;
}
