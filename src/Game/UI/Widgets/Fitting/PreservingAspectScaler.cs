namespace Game.UI;

/// <summary>Scales a panel to the width of its parent and keeps its aspect ratio.</summary>
public sealed class PreservingAspectScaler : Component
{
    protected override void OnFrame()
    {
        float own = Object.Get<UiRect>()?.Rect.Width ?? 0;
        float above = Object.Parent?.Get<UiRect>()?.Rect.Width ?? 0;
        if (own > 0 && above > 0)
            Object.LocalScale = new(above / own, above / own, 1);
    }
}
