namespace Game.UI2;

/// <summary>Arrows or glows that point at a button.</summary>
public sealed class TutorialIndicator : Component
{
    [Authored]
    private SceneObject[] _indicators = [];

    /// <summary>Hides the indicator once the player has finished the tutorial.</summary>
    [Authored]
    private bool _endsWithTutorial;

    /// <summary>Shorter ways to the same place: while one of them is indicated, this one isn't.</summary>
    [Authored]
    private TutorialIndicator[] _shorterWays = [];

    public bool IsOn => _indicators.Length > 0 && _indicators[0].IsActive;

    public void Show(bool show)
    {
        show &= !_endsWithTutorial || !Account.Instance.IsTutorialScenePassed;
        show &= !Array.Exists(_shorterWays, way => way.IsOn);
        foreach (SceneObject indicator in _indicators)
            indicator.IsActive = show;
    }
}
