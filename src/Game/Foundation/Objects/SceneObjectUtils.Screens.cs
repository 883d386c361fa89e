namespace Utils;

public static partial class SceneObjectUtils
{
    public static void SetText(Text? text, object? value)
    {
        if (text.Exists())
            text.Value = value?.ToString() ?? "";
        else
            Logger.LogWarning("[Text] Text is null, cannot set");
    }

    /// <summary>The rectangle in its parent's coordinates, used to clamp movable controls to their area.</summary>
    public static Rect GetRectInParentSpace(UiRect rect)
    {
        Rect own = rect.Rect;
        Vector2 shift = rect.OffsetMin + rect.Pivot * new Vector2(own.Width, own.Height);
        UiRect? parent = rect.Object.Parent.OrNull()?.Get<UiRect>();
        if (parent.Exists())
            shift += rect.AnchorMin * new Vector2(parent.Rect.Width, parent.Rect.Height);
        return new Rect(own.X + shift.X, own.Y + shift.Y, own.Width, own.Height);
    }
}
