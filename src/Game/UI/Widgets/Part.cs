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
}
