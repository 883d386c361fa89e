using KNet;
using Grid = Game.AI.Grid;

namespace Game;

/// <summary>An area in which supplies are dropped.</summary>
public sealed class ScavengingSupplyArea : Component
{
    [Authored]
    private float _radius = 10;

    /// <summary>Height above the centre.</summary>
    [Authored]
    private float _dropHeight = 10;

    /// <summary>Shown while a drop is announced.</summary>
    [Authored]
    public SceneObject? ZoneHilightObject;

    private readonly List<PickableItem> _associatedSupplies = [];

    public SyncData syncData;

    public struct SyncData
    {
        /// <summary>The next drop is announced for this area.</summary>
        public bool dropoffReady;
        public bool suppliesAvailable;

        /// <summary>The supply dropped last, until it is picked up.</summary>
        public NetworkIdentity? supplyObject;
    }

    public float GetRadius() => _radius;

    public void DropoffSupply(PickableItem item)
    {
        if (NetworkEnviroment.IsClient)
            return;
        RespawnSupply(item);
        item.Drop();
        _associatedSupplies.Add(item);
        syncData = new()
        {
            dropoffReady = false,
            suppliesAvailable = true,
            supplyObject = item.NetworkIdentity,
        };
    }

    /// <summary>Places a supply above a random free position of the area.</summary>
    public void RespawnSupply(PickableItem item)
    {
        const int attempts = 10;
        const float narrowing = 0.8f;
        item.Object.SetParent(Object, true);
        float reach = _radius;
        Vector3 place = default;
        for (int i = 0; i < attempts; i++, reach *= narrowing)
        {
            float angle = Rng.Shared.Value * MathF.Tau,
                r = Rng.Shared.Range(-1f, 1f) * reach;
            place = Object.Position + new Vector3(r * Trig.Cos(angle), _dropHeight, r * Trig.Sin(angle));
            if (IsFree(place))
                break;
        }
        item.Teleport(place);
    }

    private bool IsFree(Vector3 place) =>
        (
            !Grid.Instance.Exists()
            || Grid.Instance.FindNode(place, Grid.SearchMode.Precise) is { isCarved: false }
        ) && !IsPointInsideWall(place);

    public bool IsPointInsideWall(Vector3 point) =>
        Physics.Line(
            point + new Vector3(0, 2 * _dropHeight, 0),
            point,
            DestructionConfig.Instance.StaticCollisionLayer,
            false,
            out _
        );

    public void UpdateSupplies()
    {
        if (NetworkEnviroment.IsClient)
            return;
        bool hasLast = false;
        for (int i = _associatedSupplies.Count - 1; i >= 0; i--)
            if (!_associatedSupplies[i].Exists() || _associatedSupplies[i].syncData.collector != null)
                _associatedSupplies.RemoveAt(i);
            else
                hasLast |= _associatedSupplies[i].NetworkIdentity == syncData.supplyObject;
        syncData.suppliesAvailable = _associatedSupplies.Count > 0;
        if (!hasLast)
            syncData.supplyObject = null;
    }

    protected override void OnFrame()
    {
        if (ZoneHilightObject.Exists() && ZoneHilightObject.IsActive != syncData.dropoffReady)
            ZoneHilightObject.IsActive = syncData.dropoffReady;
    }
}
