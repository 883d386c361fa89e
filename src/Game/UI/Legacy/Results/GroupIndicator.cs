namespace Game.UI;

/// <summary>Joins the rows of players of one squad.</summary>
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
