using KNet;

namespace Game;

/// <summary>An item that a character picks up on contact: money case, supply or flag.</summary>
public class PickableItem : FastBehaviour
{
    [Authored]
    private PickableItemType _type;

    private NetworkIdentity? _networkIdentity;
    private SyncTransformComponent? _syncTransform;
    private Body? _body;

    public SyncData syncData;

    /// <summary>Battle time of the last pick-up.</summary>
    public int pickTime;

    // A fast item can pass through thin ground within one frame.
    private bool _protectFromFallingBelowGround;
    private Vector3 _lastKnownPosition;

    public event Action<PickableItem>? onPicked;
    public event Action<PickableItem>? onDropped;

    public struct SyncData
    {
        /// <summary>The current carrier.</summary>
        public IPickableCollector? collector;

        /// <summary>Team of the last carrier.</summary>
        public TeamId team;

        /// <summary>The item isn't at its initial position.</summary>
        public bool pickedUp;

        /// <summary>The game mode has disabled the item.</summary>
        public bool disabled;
    }

    public PickableItemType Type => _type;
    public NetworkIdentity NetworkIdentity => _networkIdentity ??= Object.Get<NetworkIdentity>()!;

    /// <summary>True on clients and in replays, where the state only follows received or recorded data.</summary>
    private bool IsShown => NetworkEnviroment.IsClient || NetworkIdentity.OrNull()?.IsPlaying == true;

    protected sealed override void OnWake()
    {
        base.OnWake();
        _syncTransform = Object.Get<SyncTransformComponent>();
        _body = Object.Get<Body>();
        AddEvent(EventType.OnTriggerEnter);
        AddEvent(EventType.OnTriggerStay);
        AddEvent(EventType.OnUpdate);
        OnCreated();
    }

    protected virtual void OnCreated() { }

    protected internal override void OnTriggerEnterEvent(Collider other) => OnEnterVolume(other);

    /// <summary>Somebody who couldn't pick it up when he came can do so now, after leaving a vehicle for example.</summary>
    protected internal override void OnTriggerStayEvent(Collider other) => OnEnterVolume(other);

    public virtual void OnEnterVolume(Collider other)
    {
        if (IsShown || syncData.collector != null || !Object.IsActiveInTree)
            return;
        IPickableCollector? collector = other.Object.Get<IPickableCollector>()
            ?? other.Object.Parent?.Get<IPickableCollector>();
        collector?.Pick(this, false);
    }

    public virtual void Pick(IPickableCollector collector)
    {
        if (NetworkEnviroment.IsClient)
            return;
        Object.IsActive = false;
        StopProtectingFromGoingUnderground();
        syncData.collector = collector;
        pickTime = NetworkEnviroment.TimeManager.CurrentTime;
        syncData.pickedUp = true;
        if (CharacterOf(collector) is { } character)
        {
            if (character.GetTeamId() != TeamId.ZOMBIE)
                syncData.team = character.GetTeamId();
            character.battleLogic.sync.isHoldingPickableObject = true;
        }
        onPicked?.Invoke(this);
    }

    public virtual void Drop()
    {
        if (NetworkEnviroment.IsClient)
            return;
        Character? carrier = CharacterOf(syncData.collector);
        bool isScavenged =
            carrier != null
            && BattleManager.Instance.OrNull()?.MissionType == LevelData.MissionType.Scavenging;
        Vector3 place = FindPlaceWithinReach();
        if (isScavenged)
            place.Y += GameplayConfig.Instance.scavengingSettings.crystalHeightAboveCharacterWhenDropped;
        if (place != Object.Position)
            Teleport(place);
        Object.IsActive = true;
        List<Body> bodies = [];
        Object.GetAll(bodies, Search.Below, true);
        foreach (Body body in bodies)
        {
            if (body.GetMaterial() is { } material)
                material.ImpactDealer = new(carrier, null, DamageType.Physics);
            body.IsKinematic = false;
            body.IsContinuous = true;
        }
        List<Collider> colliders = [];
        Object.GetAll(colliders, Search.Below, true);
        foreach (Collider collider in colliders)
            collider.IsEnabled = true;
        ProtectFromGoingUnderground();
        if (isScavenged)
            carrier!.battleLogic.sync.isHoldingPickableObject = false;
        syncData.collector = null;
        onDropped?.Invoke(this);
    }

    /// <summary>
    /// Carriers get to places where nobody else could take the item, such as roofs and gaps between props. From there it
    /// moves to the nearest place where bots walk.
    /// </summary>
    private Vector3 FindPlaceWithinReach()
    {
        // Whoever stands on the nearest node touches the item up to this distance and height.
        const float reach = 1.1f,
            height = 1.25f;
        Vector3 place = Object.Position,
            landing = GameplayConfig.Instance.FindGround(place);
        return
            AI.Grid.Instance.OrNull()?.FindNode(landing, AI.Grid.SearchMode.Default) is { } node
            && (
                AI.Grid.DistToNodeSquared(landing, node.position) > reach * reach
                || landing.Y - node.position.Y > height
            )
            ? node.position
            : place;
    }

    /// <summary>
    /// Moves the item instantly. Clients must not interpolate, and the check for falling through the ground has to
    /// restart: it would treat the jump as a fall and put the item at the first wall in between.
    /// </summary>
    public void Teleport(Vector3 position)
    {
        Object.Position = position;
        ProtectFromGoingUnderground();
        _syncTransform.OrNull()?.Teleport();
    }

    public void ProtectFromGoingUnderground()
    {
        _lastKnownPosition = Object.Position + new Vector3(0, 0.75f, 0);
        if (_body.Exists())
            _body.Velocity = _body.AngularVelocity = default;
        _protectFromFallingBelowGround = true;
    }

    public void StopProtectingFromGoingUnderground() => _protectFromFallingBelowGround = false;

    protected internal override void OnUpdateEvent()
    {
        const float notable = 0.5f,
            aboveGround = 0.6f;
        Vector3 position = Object.Position;
        if (
            !_protectFromFallingBelowGround
            || Vector3.DistanceSquared(position, _lastKnownPosition) <= notable
        )
            return;
        if (
            Physics.Line(
                _lastKnownPosition,
                position,
                DestructionConfig.Instance.StaticCollisionLayer,
                false,
                out Hit ground
            )
        )
        {
            Teleport(ground.Point + new Vector3(0, aboveGround, 0));
        }
        else
            _lastKnownPosition = position;
    }

    private static Character? CharacterOf(IPickableCollector? collector) =>
        collector?.GetNetworkIdentity().OrNull()?.Object.Get<Character>();
}
