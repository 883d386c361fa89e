namespace Game;

/// <summary>Drops an item at a set time.</summary>
public sealed class ArenaCrystallLogic : TimedProp
{
    [Authored]
    private PickableItem _pickableItem = null!;

    private ArenaCrystallLogic() => _startTime = 15;

    protected override void Begin()
    {
        if (!_pickableItem.Exists())
            return;
        if (_pickableItem.Object.Get<Body>() is { } body)
            body.IsKinematic = false;
        foreach (SceneObject part in _pickableItem.Object.Children)
            part.IsActive = true;
    }
}
