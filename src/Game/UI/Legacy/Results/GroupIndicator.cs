namespace Game.UI;

/// <summary>Connects the rows of players in the same squad.</summary>
public sealed class GroupIndicator : Component
{
    [Authored]
    private SceneObject _top = null!;

    [Authored]
    private SceneObject _bottom = null!;

    protected override void OnWake() => _top.IsActive = _bottom.IsActive = false;

    public void TopSetActive(bool enable) => _top.IsActive = enable;

    public void BottomSetActive(bool enable) => _bottom.IsActive = enable;
}
