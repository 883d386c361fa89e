namespace Game.UI2;

/// <summary>Closes all popups when the weapon page opens.</summary>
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
