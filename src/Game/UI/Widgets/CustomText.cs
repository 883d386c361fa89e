namespace Game;

/// <summary>A text that can change sides in languages written from the right.</summary>
public class CustomText : Text
{
    [Authored]
    private bool _flipAnchorsWhenArabic;
}
