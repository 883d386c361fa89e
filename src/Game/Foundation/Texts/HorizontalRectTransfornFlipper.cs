using Game;

namespace Utils;

/// <summary>Mirrors a layout while a right-to-left language is selected.</summary>
public sealed class HorizontalRectTransfornFlipper : Component
{
    /// <summary>Mirrors only this object's rectangle.</summary>
    [Authored]
    private bool _ignoreChildren;
    private readonly List<UiRect> _rectTransforms = [];
    private bool _flipped;

    protected override void OnWake()
    {
        Init();
        TextsManager.onLanguageUpdate += OnLanguageUpdate;
    }

    protected override void OnEnabled() => TryFlip();

    protected override void OnDestroyed() => TextsManager.onLanguageUpdate -= OnLanguageUpdate;

    public void Init() => Object.GetAll(_rectTransforms, Search.Below, inactive: true);

    public void OnLanguageUpdate()
    {
        Init();
        TryFlip();
    }

    public void TryFlip()
    {
        if (_flipped == (TextsManager.CurrentLanguage == TextsManager.Language.Arabic))
            return;
        _flipped = !_flipped;
        for (var i = 0; i < (_ignoreChildren ? 1 : _rectTransforms.Count); i++)
            FlipTransform(_rectTransforms[i]);
    }

    public static void FlipTransform(UiRect rect)
    {
        var position = rect.AnchoredPosition;
        rect.AnchorMin = new(1 - rect.AnchorMin.X, rect.AnchorMin.Y);
        rect.AnchorMax = new(1 - rect.AnchorMax.X, rect.AnchorMax.Y);
        rect.Pivot = new(1 - rect.Pivot.X, rect.Pivot.Y);
        rect.AnchoredPosition = new(-position.X, rect.AnchoredPosition.Y);
    }
}
