namespace Game.UI2;

/// <summary>An avatar that the player can select.</summary>
public sealed class PlayerScreenAvatar : Component
{
    [Authored]
    private Image _image = null!;

    [Authored]
    private Button _button = null!;

    /// <summary>Shown on the current avatar.</summary>
    [Authored]
    private SceneObject _selectionBorder = null!;

    [Authored]
    private SceneObject _lock = null!;

    public void SetData(AvatarData avatar, Action<AvatarId> chosen)
    {
        bool isUnlocked = Account.Instance.IsAvatarUnlocked(avatar.id);
        _image.Sprite = avatar.Icon;
        _selectionBorder.IsActive = avatar.id == Account.Instance.AvatarCurrent;
        _lock.IsActive = !isUnlocked;
        _button.IsInteractable = isUnlocked;
        _button.Clicked.Clear();
        _button.Clicked.Add(() => chosen(avatar.id));
    }
}
