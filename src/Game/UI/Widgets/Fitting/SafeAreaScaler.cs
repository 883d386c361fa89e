namespace Game.UI;

/// <summary>Fits all marked elements below it into the display's safe area.</summary>
public class SafeAreaScaler : Component
{
    protected override void OnWake() => Fit(Object);

    internal static void Fit(SceneObject root)
    {
        // Both sizes are in pixels, because canvas units don't depend on the window size.
        Vector2 part = SafeAreaUIScaler.GetSafeArea().Size / Vector2.Max(App.ScreenSize, Vector2.One);
        float scale = Math.Min(part.X, part.Y);
        List<SafeAreaUIScaler> fitted = [];
        root.GetAll(fitted, Search.Below, true);
        foreach (SafeAreaUIScaler element in fitted)
            element.Init(scale);
    }
}
