namespace Game;

/// <summary>A text that can change sides in languages written from the right.</summary>
public class CustomText : Text
{
    [Authored]
    private bool _flipAnchorsWhenArabic;

    protected override Align ShownAlign =>
        _flipAnchorsWhenArabic && TextsManager.CurrentLanguage == TextsManager.Language.Arabic
            ? FlippedAlignment()
            : Align;

    /// <summary>The alignment on the other side.</summary>
    public Align FlippedAlignment() => (Align)((int)Align / 3 * 3 + 2 - (int)Align % 3);
}
