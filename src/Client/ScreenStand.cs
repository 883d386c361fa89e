using Engine;

namespace Client;

/// <summary>A screen, or one of its pieces, alone before a plain ground.</summary>
static class ScreenStand
{
    public static void Build(string name)
    {
        var eye = new SceneObject("Camera").Add<Camera>();
        eye.Clear = Clear.Color;
        eye.Background = new(0.33f, 0.38f, 0.44f);
        var stand = new SceneObject("Stand");
        stand.Add<Canvas>();
        stand.Add<CanvasScaler>();
        Assets.Get<SceneObject>(name).Clone(stand).IsActive = true;
    }
}
