namespace Game.UI.GameScreenComponents;

// Supplies that fall, are carried off and delivered.
public sealed partial class Compass
{
    private const string Info = "gameinfo_message_scavenging_";

    public void UpdateScavengingObjectives(Character? target)
    {
        _tempTargets.Clear();
        InGameInfo? info = InGameInfo.OrNull();
        foreach (PickableItem item in Find<PickableItem>() ?? [])
            if (item.syncData.pickedUp)
                AddCarried(item, target, info);
        if (_tempTargets.Count == 0)
            AddAreas(info);
        if (_tempTargets.Count == 0)
            info?.ShowNotification(Info + "awaitdelivery");
        ShowMultipleIndicators(_tempTargets);
    }

    private void AddCarried(PickableItem item, Character? target, InGameInfo? info)
    {
        Character? carrier = CarrierOf(item);
        if (carrier == null)
        {
            _tempTargets.Add(item.Object.Position);
            info?.ShowObjective(Info + "deliversupplies");
        }
        else if (carrier == target)
        {
            if (Find<ScavengingDropoffTarget>()?.FirstOrDefault() is not { } place)
                return;
            _tempTargets.Add(place.Object.Position);
            info?.ShowNotification(Info + "deliversupplies");
        }
        else if (target.Exists())
        {
            bool isOwn = carrier.GetTeamId() == target.GetTeamId();
            info?.ShowNotification(Info + (isOwn ? "helpdeliversupplies" : "preventdeliversupplies"));
            _tempTargets.Add(item.Object.Position);
        }
    }

    private void AddAreas(InGameInfo? info)
    {
        foreach (ScavengingSupplyArea area in Find<ScavengingSupplyArea>() ?? [])
        {
            if (!area.syncData.dropoffReady && !area.syncData.suppliesAvailable)
                continue;
            if (area.syncData.supplyObject.OrNull() is { } supplies)
            {
                info?.ShowNotification(Info + "ontheground");
                _tempTargets.Add(supplies.Object.Position);
            }
            else
                _tempTargets.Add(area.Object.Position);
        }
    }

    /// <summary>An indicator for each place; they are kept for later.</summary>
    public void ShowMultipleIndicators(List<Vector3> targets)
    {
        while (_indicatorCache.Count < targets.Count)
        {
            CompassIndicator made = _compassIndicatorTemplate.Clone(Object);
            made.root.AnchoredPosition = default;
            made.Init();
            _indicatorCache.Add(made);
        }
        for (int i = 0; i < _indicatorCache.Count; i++)
        {
            _indicatorCache[i].Object.IsActive = i < targets.Count;
            if (i < targets.Count)
                Point(_indicatorCache[i], targets[i], true);
        }
    }

    /// <summary>Whether it is still on its way down.</summary>
    public static bool IsScavengingObjectStillFlies(SceneObject? item) =>
        item.Exists()
        && !(
            Physics.Ray(
                item.Position,
                -Vector3.UnitY,
                100,
                DestructionConfig.Instance.StaticCollisionLayer,
                false,
                out Hit ground
            )
            && ground.Distance <= GameplayConfig.Instance.scavengingSettings.distanceFromBagToGround
        );
}
