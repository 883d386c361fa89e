using KNet;
using Node = Game.AI.Grid.Node;

namespace Game.AI;

// The money case, backpack or flag that the teams fight for.
public sealed partial class NavigationManager
{
    /// <summary>Positions around the item's carrier, and the node for which they were computed.</summary>
    private const int SpotsCount = 10;

    private readonly List<AIContext> _targetFollowers = [];
    private float _nextTargetFollowersReset;
    private Node? _pointsCloseToBagCarrierReference;
    private readonly List<Node> _pointsCloseToBagCarrier = [];

    public PickableItem? MoneyBag { get; private set; }
    public Character? BagCarrier { get; private set; }

    /// <summary>Updates the item, its carrier and the positions around it.</summary>
    public void UpdateTargetItem(PickableItemType type)
    {
        if (!MoneyBag.Exists())
            MoneyBag = FindItem(type);
        BagCarrier = null;
        if (MoneyBag == null)
            return;
        Character? carrier = MoneyBag.syncData.collector?.GetNetworkIdentity().Object.Get<Character>();
        if (carrier.Exists() && carrier.GetTeamId() != TeamId.ZOMBIE)
            BagCarrier = carrier;

        Vector3 position = MoneyBag.Object.Position;
        Node? node = Grid.Instance.FindNode(position, Grid.SearchMode.Default);
        if (IsFree(node) && GroundDistance(node!.position, position) <= Grid.Instance.GridSize)
            SelectPointsCloseToBagCarrier(node);
    }

    private static PickableItem? FindItem(PickableItemType type)
    {
        foreach (PickableItem item in NetworkEnviroment.World.GetComponents<PickableItem>() ?? [])
            if (
                item.Exists()
                && item.Object.IsActiveInTree
                && (type == PickableItemType.None || item.Type == type)
            )
                return item;
        return null;
    }

    private void SelectPointsCloseToBagCarrier(Node node)
    {
        if (node == _pointsCloseToBagCarrierReference)
            return;
        _pointsCloseToBagCarrierReference = node;
        _pointsCloseToBagCarrier.Clear();
        _pointsCloseToBagCarrier.Add(node);
        FillNeighbourPoints(_pointsCloseToBagCarrier, SpotsCount + 1, null);
        _pointsCloseToBagCarrier.RemoveAt(0);
    }

    /// <summary>Sets the item as the bot's objective, or the bot's own position near the carrier.</summary>
    public void FollowItemCarrierOrItsLocation(AIContext context, PickableItemType type)
    {
        if (Clock.Real > _nextTargetFollowersReset)
        {
            _nextTargetFollowersReset = (float)Clock.Real + RandomUtils.Next(3, 5);
            _targetFollowers.Clear();
        }
        if (!_targetFollowers.Contains(context))
        {
            context.navPointIndex = _targetFollowers.Count;
            _targetFollowers.Add(context);
        }
        UpdateTargetItem(type);
        if (BagCarrier != null)
            context.objectivePosition =
                _pointsCloseToBagCarrier.Count > 0
                    ? _pointsCloseToBagCarrier[
                        context.navPointIndex % _pointsCloseToBagCarrier.Count
                    ].position
                    : BagCarrier.Object.Position;
        else if (MoneyBag != null)
            context.objectivePosition = MoneyBag.Object.Position;
        context.objectiveIsActive = MoneyBag != null;
        context.bagCarier = BagCarrier;
        context.AutoSetObjectiveReachable();
    }

    /// <summary>Sets the money case as a bot's objective.</summary>
    public void CheckBagWithContext(AIContext context) =>
        FollowItemCarrierOrItsLocation(context, PickableItemType.MoneyCase);

    public void TrackBag(AIContext context) => context.bagCarier = BagCarrier;

    /// <summary>Debug output: whether the item and its carrier are known.</summary>
    public void DebugGetMoneyBagState(List<string>? lines)
    {
        lines?.Add($"NavMgr has money bag: {MoneyBag.Exists()}");
        lines?.Add($"NavMgr has money bag carrier: {BagCarrier.Exists()}");
    }

    public void ResetTargetItem()
    {
        MoneyBag = null;
        BagCarrier = null;
    }

    /// <summary>Starts looking for the next item.</summary>
    public void OnPickableDelivered(PickableItem item)
    {
        if (item == MoneyBag)
            MoneyBag = null;
    }
}
