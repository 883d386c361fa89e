namespace Game;

/// <summary>Waits where it was planted. Its trigger sets it off.</summary>
public sealed class Mine : AbstractMissile
{
    /// <summary>Seconds until it is armed.</summary>
    [Authored]
    private float _activationTime = 3;

    [Authored]
    private Material? _friendlyMaterial;

    [Authored]
    private SceneObject[] _friendlyObjects = [];

    public bool IsActivated => _liveTime >= _activationTime;

    public override void OnSpawn(AbstractAbility? abilityOwner, Character owner)
    {
        base.OnSpawn(abilityOwner, owner);
        WhenFriendsAreKnown(_ =>
        {
            if (_friendlyMaterial != null && Object.GetBelow<Model>(true) is { } model)
                model.SharedMaterials = [_friendlyMaterial];
            foreach (SceneObject shown in _friendlyObjects)
                shown.IsActive = true;
        });
    }
}
