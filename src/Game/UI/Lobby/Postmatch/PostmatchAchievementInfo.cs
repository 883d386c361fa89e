/*
 * Fills one badge card in the row of post-match rewards. OnWake finds the card's rect and fade
 * animation, which the rewards tab uses to move and fade it, and hides the visible parts until
 * SetData supplies a badge.
 */
namespace Game.UI2;

/// <summary>An achievement badge earned in the match.</summary>
public sealed class PostmatchAchievementInfo : Component
{
    [Authored]
    private Image _icon = null!;

    [Authored]
    private Image? _iconCount;

    [Authored]
    private Button _button = null!;

    [Authored]
    private Text _amount = null!;

    [Authored]
    private Text? _name;

    /// <summary>The card's background. Cards that only fill the row have none.</summary>
    [Authored]
    private SceneObject? _panel;

    public UiRect Rect { get; private set; } = null!;
    public AnimatedRectTransform? Animated { get; private set; }

    protected override void OnWake()
    {
        Rect = Object.Get<UiRect>()!;
        List<AnimatedRectTransform> blocks = [];
        Object.GetAll(blocks, Search.Here, true);
        // The object can carry several animations, and only the first of type Fade is kept.
        // Without one this is null, so callers must check it.
        Animated = blocks.Find(block => block.AnimType == AnimatedRectTransform.AnimationType.Fade);
        _icon.Object.IsActive = _amount.Object.IsActive = false;
        UiElements.Show(_iconCount, false);
        UiElements.Show(_panel, false);
    }

    public void SetData(PatchData badge, Action clicked, string amount)
    {
        _icon.Sprite = badge.PatchIcon;
        if (_iconCount.Exists())
        {
            _iconCount.Sprite = badge.IconCount;
            // A badge without a count icon hides the image instead of showing an empty one.
            _iconCount.Object.IsActive = badge.IconCount.Exists();
        }
        // Clearing first keeps one handler per card, even when SetData runs again for another
        // badge.
        _button.Clicked.Clear();
        _button.Clicked.Add(clicked);
        if (int.TryParse(amount, out int count) && count > 1)
            _amount.Value = "x" + count;
        UiElements.Write(_name, TextsManager.GetText(badge.name));
        _icon.Object.IsActive = _amount.Object.IsActive = true;
        UiElements.Show(_panel, true);
    }
}
