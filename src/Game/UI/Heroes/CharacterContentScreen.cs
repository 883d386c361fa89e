namespace Game.UI2;

/// <summary>Shows and hides the story of a hero.</summary>
public sealed class CharacterContentScreen : Component
{
    [Authored]
    private SceneObject? _biographyPopup;

    public void ToggleBiography()
    {
        if (_biographyPopup.Exists())
            _biographyPopup.IsActive = !_biographyPopup.IsActive;
    }
}
