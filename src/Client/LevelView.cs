using System.Numerics;
using Engine;

namespace Client;

/// <summary>
/// Shows a level from above as in a match, without UI. W A S D move the camera, the mouse wheel changes its height.
/// </summary>
internal sealed class LevelView : Component
{
    private readonly List<Canvas> _canvases = [];
    private float _height;
    private Vector3 _at;

    public static void Open(string level, (float X, float Z, float Height) at)
    {
        Scenes.Load(level);
        SceneObject eye = new("View");
        eye.KeepAcrossScenes();
        Camera camera = eye.Add<Camera>();
        (camera.Fov, camera.Order) = (36, 1000);
        LevelView view = eye.Add<LevelView>();
        (view._at, view._height) = (new(at.X, 0, at.Z), at.Height);
    }

    protected override void OnLateFrame()
    {
        SceneLighting.HasFog = false;
        _canvases.Clear();
        Scenes.FindAll(_canvases);
        foreach (Canvas canvas in _canvases)
            canvas.IsEnabled = false;
        Vector3 way = default;
        way.X = (Keys.Held(Key.D) ? 1 : 0) - (Keys.Held(Key.A) ? 1 : 0);
        way.Z = (Keys.Held(Key.W) ? 1 : 0) - (Keys.Held(Key.S) ? 1 : 0);
        _at += way * (Clock.RealDelta * _height);
        _height = Math.Clamp(_height - Pointers.Mouse.Wheel.Y * 2, 4, 80);
        Object.Position = _at + new Vector3(0, _height, -_height * 0.72f);
        Object.LookAt(_at);
    }
}
