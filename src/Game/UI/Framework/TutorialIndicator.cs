namespace Game.UI2;

/// <summary>Arrows or glows that point at a button.</summary>
public sealed class TutorialIndicator : Component
{
    [Authored]
    private SceneObject[] _indicators = [];

    public bool IsOn => _indicators.Length > 0 && _indicators[0].IsActive;

    public void Show(bool show)
    {
        foreach (SceneObject indicator in _indicators)
            indicator.IsActive = show;
    }
}
