namespace Game.UI2;

/// <summary>Each visit begins without the last one's pop-ups.</summary>
public sealed class WeaponContentScreen : Component
{
    [Authored]
    private SceneObject[] _popUpList = [];

    protected override void OnEnabled() => HidePopUp();

    public void HidePopUp()
    {
        foreach (SceneObject popUp in _popUpList)
            popUp.IsActive = false;
    }
}
