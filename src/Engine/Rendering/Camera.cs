using System.Numerics;

namespace Engine;

/// <summary>
/// Renders the scene each frame while it is enabled, into the window or into <see cref="Target"/>. Cameras with a
/// lower <see cref="Order"/> are rendered first.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>The first enabled camera that renders to the window.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (Camera camera in RenderWorld.Cameras)
                if (camera.Target == null)
                    return camera;
            return null;
        }
    }

    /// <summary>Vertical field of view in degrees.</summary>
    [Authored]
    public float Fov { get; set; } = 60;

    /// <summary>Half the height of an orthographic view in metres; 0 for perspective.</summary>
    [Authored]
    public float OrthoSize { get; set; }

    [Authored]
    public float Near { get; set; } = 0.3f;

    [Authored]
    public float Far { get; set; } = 200;

    [Authored]
    public float Order { get; set; }

    /// <summary>The layers that it renders, as a bit mask.</summary>
    [Authored]
    public int Mask { get; set; } = -1;

    [Authored]
    public ClearMode Clear { get; set; } = ClearMode.Sky;

    [Authored]
    public Color Background { get; set; } = new(0.36f, 0.45f, 0.52f, 1);

    /// <summary>The viewport, 0 to 1 from the lower left of the target.</summary>
    [Authored]
    public Rect View { get; set; } = new(0, 0, 1, 1);

    public RenderTexture? Target { get; set; }

    public event Action? BeforeDraw;
    public event Action? AfterDraw;

    /// <summary>The renderer's shadow map for this camera.</summary>
    internal IDisposable? ShadowMap;

    /// <summary>Aspect ratio (width divided by height).</summary>
    public float Aspect
    {
        get
        {
            Vector2 size = Target is { } t ? new Vector2(t.Width, t.Height) : App.ScreenSize;
            return Math.Max(size.X * View.Width, 1) / Math.Max(size.Y * View.Height, 1);
        }
    }

    /// <summary>World to view space: x right, y up, z towards the viewer.</summary>
    internal Matrix4x4 ViewMatrix =>
        Matrix4x4.CreateLookToLeftHanded(Object.Position, Object.Forward, Object.Up);

    /// <summary>The projection matrix, with a depth range from −1 to 1.</summary>
    internal Matrix4x4 Projection
    {
        get
        {
            float near = Math.Max(Near, 0.01f),
                far = Math.Max(Far, near + 0.01f);
            if (OrthoSize > 0)
            {
                Matrix4x4 flat = Matrix4x4.CreateOrthographicLeftHanded(
                    OrthoSize * 2 * Aspect,
                    OrthoSize * 2,
                    near,
                    far
                );
                flat.M33 = 2 / (far - near);
                flat.M43 = -(far + near) / (far - near);
                return flat;
            }
            float fov = Math.Clamp(Fov, 1, 170) * MathF.PI / 180;
            Matrix4x4 m = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(fov, Aspect, near, far);
            m.M33 = (far + near) / (far - near);
            m.M43 = -2 * far * near / (far - near);
            return m;
        }
    }

    /// <summary>
    /// Converts a world position to viewport coordinates, 0 to 1 from the lower left, with the distance in z. Behind
    /// the camera x and y are mirrored.
    /// </summary>
    public Vector3 ToView(Vector3 world)
    {
        Vector3 seen = Vector3.Transform(world, ViewMatrix);
        Vector4 p = Vector4.Transform(seen, Projection);
        float w = MathF.Abs(p.W) < 1e-6f ? 1e-6f : p.W;
        return new(p.X / w * 0.5f + 0.5f, p.Y / w * 0.5f + 0.5f, seen.Z);
    }

    /// <summary>The ray from the camera through a point of the viewport, 0 to 1 from the lower left.</summary>
    public Ray FromView(Vector2 point)
    {
        Vector3 at = Object.Position;
        Vector3 right = Object.Right,
            up = Object.Up,
            forward = Object.Forward;
        float x = point.X * 2 - 1,
            y = point.Y * 2 - 1;
        if (OrthoSize > 0)
            return new(at + right * (x * OrthoSize * Aspect) + up * (y * OrthoSize), forward);
        float tall = Trig.Tan(Math.Clamp(Fov, 1, 170) * MathF.PI / 360);
        return new(at, Vector3.Normalize(forward + right * (x * tall * Aspect) + up * (y * tall)));
    }

    /// <summary>Renders once in the next frame, even if disabled.</summary>
    public void DrawOnce()
    {
        if (!RenderWorld.Once.Contains(this))
            RenderWorld.Once.Add(this);
    }

    protected override void OnEnabled() => RenderWorld.Cameras.Add(this);

    protected override void OnDisabled() => RenderWorld.Cameras.Remove(this);

    internal void RaiseBefore() => Raise(BeforeDraw);

    internal void RaiseAfter() => Raise(AfterDraw);

    private void Raise(Action? heard)
    {
        try
        {
            heard?.Invoke();
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }
}
