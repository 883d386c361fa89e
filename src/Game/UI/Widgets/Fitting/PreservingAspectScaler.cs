namespace Game.UI;

/// <summary>Scales a panel evenly until it is as wide as what it lies in.</summary>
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
