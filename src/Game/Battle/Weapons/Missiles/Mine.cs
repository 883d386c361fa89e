namespace Game;

/// <summary>Stays where it was planted until its <see cref="MineActivationTrigger"/> detects somebody.</summary>
public sealed class Mine : AbstractMissile
{
    /// <summary>Time until the mine can explode, in seconds.</summary>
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
        ShowToFriends(_ =>
        {
            if (_friendlyMaterial != null && Object.GetBelow<Model>(true) is { } model)
                model.SharedMaterials = [_friendlyMaterial];
            foreach (SceneObject shown in _friendlyObjects)
                shown.IsActive = true;
        });
    }

    /// <summary>Arms it anew if it has dropped to other ground, which would set it off as it touches it.</summary>
    public override void Plant(Collider support)
    {
        base.Plant(support);
        _liveTime = 0;
    }
}
