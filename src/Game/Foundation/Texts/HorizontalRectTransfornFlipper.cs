using Game;

namespace Utils;

/// <summary>Flips a layout while a right-to-left language is selected.</summary>
public sealed class HorizontalRectTransfornFlipper : Component
{
    /// <summary>Flips only this object's rectangle.</summary>
    [Authored]
    private bool _ignoreChildren;

    protected override void OnWake() => TextsManager.onLanguageUpdate += TryFlip;

    protected override void OnEnabled() => TryFlip();

    protected override void OnDestroyed() => TextsManager.onLanguageUpdate -= TryFlip;

    public void TryFlip()
    {
        UiRect rect = Object.Get<UiRect>()!;
        rect.NeverFlips |= _ignoreChildren;
        rect.FlipsSides = TextsManager.CurrentLanguage == TextsManager.Language.Arabic;
    }
}
