namespace Game.UI;

/// <summary>Fits everything marked below it into the part of the display that nothing covers.</summary>
public class SafeAreaScaler : Component
{
    protected override void OnWake() => Fit(Object);

    internal static void Fit(SceneObject root)
    {
        Rect safe = SafeAreaUIScaler.GetSafeArea();
        Rect canvas = root.Get<UiRect>()?.Rect ?? safe;
        float scale = Math.Min(
            safe.Width / Math.Max(canvas.Width, 1),
            safe.Height / Math.Max(canvas.Height, 1)
        );
        List<SafeAreaUIScaler> fitted = [];
        root.GetAll(fitted, Search.Below, true);
        foreach (SafeAreaUIScaler element in fitted)
            element.Init(scale);
    }
}
