namespace Game.UI2;

/// <summary>Shows and hides a hero's background story.</summary>
public sealed class CharacterContentScreen : Component
{
    [Authored]
    private SceneObject? _biographyPopup;

    [CalledByContent]
    public void ToggleBiography()
    {
        if (_biographyPopup.Exists())
            _biographyPopup.IsActive = !_biographyPopup.IsActive;
    }
}
