namespace Game.UI;

/// <summary>Fits everything marked below it into the part of the display that nothing covers.</summary>
public class SafeAreaScaler : Component
{
    protected override void OnWake() => Fit(Object);

    internal static void Fit(SceneObject root)
    {
        // Both in pixels: a canvas has units of its own, whatever the window's size.
        Vector2 part = SafeAreaUIScaler.GetSafeArea().Size / Vector2.Max(App.ScreenSize, Vector2.One);
        float scale = Math.Min(part.X, part.Y);
        List<SafeAreaUIScaler> fitted = [];
        root.GetAll(fitted, Search.Below, true);
        foreach (SafeAreaUIScaler element in fitted)
            element.Init(scale);
    }
}
