using System.Numerics;

namespace Engine.Desktop;

/// <summary>
/// The shadow map of the directional light. Objects at rest are rendered once for a region around the view and copied
/// in each frame, then moving objects are rendered on top.
/// </summary>
internal sealed unsafe class ShadowMap : IDisposable
{
    private readonly uint _standing,
        _standingFrame,
        _frame;
    private bool _isDisposed;
    private (Vector3 Sun, uint Version, int Mask) _drawn;
    private Vector3 _low,
        _high;
    private (int X, int Y, int Width, int Height) _seen;

    /// <param name="isSmooth">
    /// Interpolates between pixels. Without a GPU, reading four pixels instead of one takes up to a fifth of the frame.
    /// </param>
    public ShadowMap(int size, bool isSmooth)
    {
        (Size, IsSmooth) = (size, isSmooth);
        uint filter = isSmooth ? Gl.Linear : Gl.Nearest;
        (_standing, _standingFrame) = Make(size, filter);
        (Texture, _frame) = Make(size, filter);
    }

    public int Size { get; }
    public bool IsSmooth { get; }
    public uint Texture { get; }

    /// <summary>World to shadow map transform, with depth from −1 to 1.</summary>
    public Matrix4x4 View { get; private set; }

    /// <summary>The same for the part of the map that the camera sees.</summary>
    public Matrix4x4 SeenView { get; private set; }

    /// <summary>Moves the map to the camera's view. True if the objects at rest must be rendered again.</summary>
    public bool Follow(Camera camera, Vector3 sun, float distance)
    {
        var up = MathF.Abs(sun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY;
        var turn = Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, sun, up);
        Vector3 low = new(float.MaxValue),
            high = new(float.MinValue);
        var ends = stackalloc Vector3[2];
        for (int i = 0; i < 4; i++)
        {
            var ray = camera.FromView(new(i & 1, i >> 1));
            // only as far as the ground, if the camera looks down at it
            bool down = ray.Direction.Y < -0.01f;
            float far = Math.Clamp(down ? (ray.Origin.Y + 0.5f) / -ray.Direction.Y : distance, 1, distance);
            ends[0] = ray.At(Math.Clamp(down ? (ray.Origin.Y - 6) / -ray.Direction.Y : 0, 0, far));
            ends[1] = ray.At(far);
            for (int k = 0; k < 2; k++)
            {
                var seen = Vector3.Transform(ends[k], turn);
                (low, high) = (Vector3.Min(low, seen), Vector3.Max(high, seen));
            }
        }
        var drawn = (sun, RenderWorld.StandingVersion, camera.Mask);
        bool isNew = drawn != _drawn;
        bool isOutside =
            sun != _drawn.Sun || Vector3.Min(low, _low) != _low || Vector3.Max(high, _high) != _high;
        if (isOutside)
        {
            // A margin, so that the region doesn't have to be rendered again with every movement.
            float size = Math.Max(high.X - low.X, high.Y - low.Y) * 1.35f + 2;
            var middle = (low + high) / 2;
            var half = new Vector3(size / 2, size / 2, (high.Z - low.Z) / 2 + size / 2);
            (_low, _high) = (middle - half, middle + half);
            float near = _low.Z - 30,
                far = _high.Z + 5;
            var flat = Matrix4x4.Identity;
            flat.M11 = flat.M22 = 2 / size;
            flat.M41 = -middle.X * 2 / size;
            flat.M42 = -middle.Y * 2 / size;
            flat.M33 = 2 / (far - near);
            flat.M43 = -(far + near) / (far - near);
            View = turn * flat;
        }
        _drawn = drawn;
        float scale = Size / (_high.X - _low.X);
        int x = Math.Max((int)((low.X - _low.X) * scale) - 4, 0),
            y = Math.Max((int)((low.Y - _low.Y) * scale) - 4, 0);
        _seen = (
            x,
            y,
            Math.Min((int)((high.X - _low.X) * scale) + 4, Size) - x,
            Math.Min((int)((high.Y - _low.Y) * scale) + 4, Size) - y
        );
        SeenView =
            turn
            * Matrix4x4.CreateOrthographicOffCenterLeftHanded(
                low.X,
                high.X,
                low.Y,
                high.Y,
                _low.Z - 30,
                _high.Z + 5
            );
        return isNew || isOutside;
    }

    /// <summary>Starts rendering the objects at rest.</summary>
    public void BindStanding()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, _standingFrame);
        Gl.Viewport(0, 0, Size, Size);
        Gl.Clear(Gl.DepthBit);
    }

    /// <summary>Starts rendering the map for the current view, with a copy of the objects at rest.</summary>
    public void Bind()
    {
        var (x, y, width, height) = _seen;
        Gl.BindFramebuffer(Gl.ReadFramebuffer, _standingFrame);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, _frame);
        Gl.BlitFramebuffer(x, y, x + width, y + height, x, y, x + width, y + height, Gl.DepthBit, Gl.Nearest);
        Gl.BindFramebuffer(Gl.Framebuffer, _frame);
        Gl.Viewport(0, 0, Size, Size);
    }

    public void Dispose()
    {
        // GL reuses ids, so a second delete would hit another object.
        if (_isDisposed)
            return;
        _isDisposed = true;
        var frames = stackalloc[] { _standingFrame, _frame };
        var textures = stackalloc[] { _standing, Texture };
        Gl.DeleteFramebuffers(2, frames);
        Gl.DeleteTextures(2, textures);
    }

    private static (uint Texture, uint Frame) Make(int size, uint filter)
    {
        uint texture = Gl.One(&Gl.GenTextures);
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.TexImage2D(
            Gl.Texture2D,
            0,
            (int)(int)Gl.Depth16,
            size,
            size,
            0,
            Gl.DepthComponent,
            Gl.UnsignedInt,
            null
        );
        Gl.TexParameter(Gl.Texture2D, Gl.TextureMinFilter, filter);
        Gl.TexParameter(Gl.Texture2D, Gl.TextureMagFilter, filter);
        // There is no shadow outside of the map.
        var far = stackalloc[] { 1f, 1f, 1f, 1f };
        Gl.TexParameter(Gl.Texture2D, Gl.TextureWrapS, Gl.ClampToBorder);
        Gl.TexParameter(Gl.Texture2D, Gl.TextureWrapT, Gl.ClampToBorder);
        Gl.TexParameters(Gl.Texture2D, Gl.TextureBorderColor, far);
        // The shader samples a comparison result (lit or not) instead of a depth.
        Gl.TexParameter(Gl.Texture2D, Gl.TextureCompareMode, Gl.CompareRefToTexture);
        uint frame = Gl.One(&Gl.GenFramebuffers);
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.DepthAttachment, Gl.Texture2D, texture, 0);
        Gl.DrawBuffer(0);
        Gl.ReadBuffer(0);
        Gl.Clear(Gl.DepthBit);
        return (texture, frame);
    }
}
