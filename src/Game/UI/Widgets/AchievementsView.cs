namespace Game.UI2;

/// <summary>A row of achievement badges, with empty places for those that are still missing.</summary>
public sealed class AchievementsView : Component
{
    [Authored]
    private Image[] _achievements = [];

    private Sprite? _defaultSprite;

    protected override void OnWake() => _defaultSprite = _achievements.FirstOrDefault()?.Sprite;

    public void SetData(IReadOnlyList<Sprite?> icons)
    {
        for (int i = 0; i < _achievements.Length; i++)
            _achievements[i].Sprite = i < icons.Count ? icons[i] : _defaultSprite;
    }
}
