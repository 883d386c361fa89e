namespace Game.UI2;

/// <summary>Information about the shop.</summary>
public sealed class ShopScreenInfoTab : UiTab
{
    [Authored]
    private SceneObject[] _popups = [];

    private SceneObject? _currentPopup;

    public void ShowPopup(int index)
    {
        ClosePopup();
        _currentPopup = _popups[index];
        _currentPopup.IsActive = true;
    }

    [CalledByContent]
    public void Close() => GetOwnerScreen<ShopScreen>()!.OpenTab1(true);

    public void ClosePopup()
    {
        UiElements.Show(_currentPopup, false);
        _currentPopup = null;
    }
}
