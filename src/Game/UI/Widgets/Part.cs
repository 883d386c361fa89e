namespace Game.UI2;

/// <summary>For the parts of a screen that its template may leave out.</summary>
internal static class Part
{
    public static void Show(SceneObject? part, bool isShown)
    {
        if (part.Exists())
            part.IsActive = isShown;
    }

    public static void Show(Component? part, bool isShown) => Show(part.OrNull()?.Object, isShown);

    public static void Write(Text? text, object? value)
    {
        if (text.Exists())
            text.Value = value?.ToString() ?? "";
    }

    /// <summary>A name that a player chose: no key to translate, and no tags.</summary>
    public static void WriteName(Text? text, string name)
    {
        if (text is LocalizationText caption && caption.Exists())
            caption.ShowAsIs(name);
        else if (text.Exists())
            (text.HasTags, text.Value) = (false, name);
    }

    /// <summary>Without a picture nothing is shown.</summary>
    public static void Show(Image? image, Sprite? sprite)
    {
        if (!image.Exists())
            return;
        image.Sprite = sprite;
        image.IsEnabled = sprite.Exists();
    }

    /// <summary>Off and on again: effects begin anew.</summary>
    public static void Restart(SceneObject? effect)
    {
        Show(effect, false);
        Show(effect, true);
    }
}
