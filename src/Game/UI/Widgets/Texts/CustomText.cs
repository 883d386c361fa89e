namespace Game;

/// <summary>A text that can be flipped for right-to-left languages.</summary>
public class CustomText : Text
{
    [Authored]
    private bool _flipAnchorsWhenArabic;

    protected override Align ShownAlign =>
        _flipAnchorsWhenArabic && TextsManager.CurrentLanguage == TextsManager.Language.Arabic
            ? FlippedAlignment()
            : base.ShownAlign;
}
