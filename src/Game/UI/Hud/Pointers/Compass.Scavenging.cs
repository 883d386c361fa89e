namespace Game.UI.GameScreenComponents;

// Supplies that fall, are carried off and delivered.
public sealed partial class Compass
{
    private const string Info = "gameinfo_message_scavenging_";

    private string _toldOfSupplies = "";

    public void UpdateScavengingObjectives(Character? target)
    {
        _tempTargets.Clear();
        foreach (PickableItem item in Find<PickableItem>() ?? [])
            if (item.syncData.pickedUp)
                AddCarried(item, target);
        if (_tempTargets.Count == 0)
            AddAreas();
        if (_tempTargets.Count == 0)
            TellOnce(Info + "awaitdelivery");
        ShowMultipleIndicators(_tempTargets);
    }

    /// <summary>Told in every frame, it would wipe out the mode's own news, such as who has delivered.</summary>
    private void TellOnce(string key)
    {
        if (key != _toldOfSupplies)
            InGameInfo.OrNull()?.ShowNotification(_toldOfSupplies = key);
    }

    private void AddCarried(PickableItem item, Character? target)
    {
        Character? carrier = CarrierOf(item);
        if (carrier == null)
        {
            _tempTargets.Add(item.Object.Position);
            TellOnce(Info + "deliversupplies");
        }
        else if (carrier == target)
        {
            if (Find<ScavengingDropoffTarget>()?.FirstOrDefault() is not { } place)
                return;
            _tempTargets.Add(place.Object.Position);
            InGameInfo.OrNull()?.ShowNotification(_toldOfSupplies = Info + "deliversupplies");
        }
        else if (target.Exists())
        {
            bool isOwn = carrier.GetTeamId() == target.GetTeamId();
            TellOnce(isOwn ? Info + "helpdeliversupplies" : Info + "preventdeliversupplies");
            _tempTargets.Add(item.Object.Position);
        }
    }

    private void AddAreas()
    {
        foreach (ScavengingSupplyArea area in Find<ScavengingSupplyArea>() ?? [])
        {
            if (!area.syncData.dropoffReady && !area.syncData.suppliesAvailable)
                continue;
            if (area.syncData.supplyObject.OrNull() is { } supplies)
            {
                TellOnce(Info + "ontheground");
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
