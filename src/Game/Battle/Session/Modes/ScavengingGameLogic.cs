using Game.AI;

namespace Game;

/// <summary>Supplies are dropped one at a time and have to be carried to the delivery point.</summary>
public sealed partial class ScavengingGameLogic : AbstractGameLogic
{
    /// <summary>All supplies of the level.</summary>
    [Authored]
    private List<PickableItem> _supplies = [];

    [Authored]
    private bool _shouldBotsShootZombies;

    private ScavengingSupplyArea[] _supplyZones = [];
    private ScavengingSupplyArea? _nextDropOffZone;

    /// <summary>Supplies that haven't been dropped since the list was last refilled.</summary>
    private readonly List<PickableItem> _availableSupplies = [];
    private int _deployedSupplies;

    // Battle time in seconds.
    private float? _timeOfNextDrop;

    private ScavengingSupplyArea? _lastDroppedSupplyZone;

    // A dropped supply returns to its area after a while.
    private bool _droppedPickableHasBeenPicked;
    private double? _droppedItemRespawnTime;

    private static ScavengingSettings Settings => GameplayConfig.Instance.scavengingSettings;

    public ScavengingDropoffTarget? DropOffZone { get; private set; }
    public ScavengingSupplyArea? CurrentDropOffZone { get; private set; }

    /// <summary>The current supply.</summary>
    public PickableItem? LastDroppedSupply { get; private set; }

    public override int WinningScore => Settings.winScoreValue;
    public override int WarningScore => Settings.warningScore;
    public override bool ShouldBotsShootZombies => _shouldBotsShootZombies;
    public override bool CanEnterVehicleWhileHoldingPickable => false;

    public override bool CanPickPickableWhileInVehicle(Character character) => false;

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.Scavenging;

    public override TeamId GetWinner(List<BattleManager.Player> players) =>
        DefaultGetWinnerByScore(Settings.winScoreValue);

    public override int GetRemainingTime() => Math.Max(0, GetRegularTimeLeft());

    public override void NotifyPlayers() =>
        Battle.SendGameModeNotification(EGameModeNotification.ScavengingStart);

    protected override void OnWake()
    {
        List<ScavengingSupplyArea> zones = [];
        Scenes.FindAll(zones);
        _supplyZones = [.. zones];
        DropOffZone = Scenes.Find<ScavengingDropoffTarget>();
    }

    public override float ModifyActionScore(AIContext context, AIAction.Type action, float value) =>
        action == AIAction.Type.MoveToObjectivePosition
        && context.objectiveIsActive
        && context.objectiveIsReachable
            ? value * 5 + 1
            : value;

    public override void UpdateAIObjective(AIContext context) =>
        GetObjective<ScavengingObjectiveContext>(context).UpdateAIObjective(context, this);

    public override void OnPlayerDeath(
        BattleManager.Player player,
        Character? killer,
        BattleManager.Player? killerPlayer
    )
    {
        ScavengingZombieSpawnZone.TellKilled(player, killer);
        ScoreKill(player, killerPlayer, Settings.scorePerKill, -1);
    }

    protected override void UpdateBattleState(float timeDelta)
    {
        ScheduleDrops(Now * 0.001f);
        foreach (ScavengingSupplyArea zone in _supplyZones)
            zone.UpdateSupplies();
        if (LastDroppedSupply == null || !(Clock.Real > _droppedItemRespawnTime))
            return;
        _droppedPickableHasBeenPicked = false;
        _droppedItemRespawnTime = null;
        _lastDroppedSupplyZone!.RespawnSupply(LastDroppedSupply);
    }

    private void ScheduleDrops(float now)
    {
        if (_availableSupplies.Count == 0)
            Refill();
        if (_deployedSupplies >= Settings.dropoffCount || _availableSupplies.Count == 0)
            return;
        _timeOfNextDrop ??= now + Settings.firstDropoffDelay;
        if (now <= _timeOfNextDrop - Settings.dropoffWarning)
            return;
        if (LastDroppedSupply != null)
        {
            _timeOfNextDrop = now + Settings.dropoofDelay;
            return;
        }
        if (_nextDropOffZone == null)
        {
            if (_supplyZones.Length == 0)
                return;
            CurrentDropOffZone = _nextDropOffZone = RandomUtils.PickRandom(_supplyZones);
        }
        if (!_nextDropOffZone.syncData.dropoffReady)
            _nextDropOffZone.syncData.dropoffReady = true;
        else if (now >= _timeOfNextDrop)
        {
            Drop(_nextDropOffZone);
            _timeOfNextDrop = now + Settings.dropoofDelay;
        }
    }

    /// <summary>Adds all supplies except the current one.</summary>
    private void Refill()
    {
        foreach (PickableItem supply in _supplies)
            if (supply.Exists() && supply != LastDroppedSupply)
            {
                supply.Object.IsActive = false;
                _availableSupplies.Add(supply);
            }
    }

    private void Drop(ScavengingSupplyArea zone)
    {
        PickableItem supply = _availableSupplies[0];
        _availableSupplies.RemoveAt(0);
        supply.Object.IsActive = true;
        supply.syncData.disabled = false;
        Forget(supply);
        supply.onPicked += OnPicked;
        supply.onDropped += OnDropped;
        zone.DropoffSupply(supply);
        _nextDropOffZone = null;
        _droppedPickableHasBeenPicked = false;
        _droppedItemRespawnTime = null;
        (LastDroppedSupply, _lastDroppedSupplyZone) = (supply, zone);
        _deployedSupplies++;
    }

    private void Forget(PickableItem supply)
    {
        supply.onPicked -= OnPicked;
        supply.onDropped -= OnDropped;
    }

    private void OnPicked(PickableItem item)
    {
        if (item != LastDroppedSupply)
            return;
        _droppedPickableHasBeenPicked = true;
        _droppedItemRespawnTime = null;
    }

    private void OnDropped(PickableItem item)
    {
        if (item == LastDroppedSupply && _droppedPickableHasBeenPicked)
            _droppedItemRespawnTime = Clock.Real + Settings.teleportSupplyAfterIdleTimeSec;
    }

    /// <summary>Called when a carrier has delivered a supply.</summary>
    public void OnDelivered(Character carrier, PickableItem item)
    {
        Battle.SendGameModeNotification(
            EGameModeNotification.ScavengingObjectDelivered,
            carrier.GetTeamId(),
            carrier.Player?.id ?? "player"
        );
        if (item == LastDroppedSupply)
        {
            Forget(item);
            _droppedItemRespawnTime = null;
        }
        carrier.picker.Drop(item);
        item.syncData.pickedUp = false;
        item.syncData.disabled = true;
        item.Object.IsActive = false;
        item.Teleport(default);
        NavigationManager.Instance.OrNull()?.OnPickableDelivered(item);
        Battle.AddScore(carrier.GetTeamId(), Settings.scorePerScavenge, -1);
        Battle.LogItemDelivered(carrier);
        LastDroppedSupply = null;
        _timeOfNextDrop = Now * 0.001f + Settings.dropoofDelay;
    }
}
