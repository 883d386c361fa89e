namespace Game.UI.GameScreenComponents;

// Scavenging mode: points at the supplies or the delivery point, and tells the player what to do.
public sealed partial class Compass
{
    private const string Info = "gameinfo_message_scavenging_";

    private string _suppliesNotice = "";

    public void UpdateScavengingObjectives(Character? target)
    {
        _tempTargets.Clear();
        foreach (PickableItem item in Find<PickableItem>() ?? [])
            if (item.syncData.pickedUp)
                AddCarried(item, target);
        if (_tempTargets.Count == 0)
            AddAreas();
        if (_tempTargets.Count == 0)
            ShowNotice(Info + "awaitdelivery");
        ShowMultipleIndicators(_tempTargets);
    }

    /// <summary>
    /// Called every frame. Waits while another notice is visible or queued: for example, the game mode may just have
    /// announced who delivered supplies.
    /// </summary>
    private void ShowNotice(string key)
    {
        if (
            InGameInfo.OrNull() is not { } info
            || info.RecentNotice is not "" and var recent && recent != _suppliesNotice
            || GameUI.Instance.OrNull()?.NotificationQueue.Exists(notice => !notice.showAsWarning) == true
        )
            return;
        // The game mode sends translated texts, so the comparison needs a translated text too.
        info.ShowNotification(_suppliesNotice = TextsManager.GetText(key));
    }

    private void AddCarried(PickableItem item, Character? target)
    {
        Character? carrier = CarrierOf(item);
        if (carrier == null)
        {
            _tempTargets.Add(item.Object.Position);
            ShowNotice(Info + "deliversupplies");
        }
        else if (carrier == target)
        {
            if (Find<ScavengingDropoffTarget>()?.FirstOrDefault() is not { } place)
                return;
            _tempTargets.Add(place.Object.Position);
            ShowNotice(Info + "deliversupplies");
        }
        else if (target.Exists())
        {
            bool isOwn = carrier.GetTeamId() == target.GetTeamId();
            ShowNotice(isOwn ? Info + "helpdeliversupplies" : Info + "preventdeliversupplies");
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
                ShowNotice(Info + "ontheground");
                _tempTargets.Add(supplies.Object.Position);
            }
            else
                _tempTargets.Add(area.Object.Position);
        }
    }

    /// <summary>Shows one indicator per position. The indicators are pooled.</summary>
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

    /// <summary>Whether the item is still falling.</summary>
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
