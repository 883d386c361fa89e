using System.Numerics;

namespace Engine.Desktop;

/// <summary>How far the sun's light gets: its distance to the first thing, seen from the sun.</summary>
sealed unsafe class ShadowMap : IDisposable
{
    readonly uint _frame;

    public ShadowMap(int size)
    {
        Size = size;
        Texture = Gl.One(&Gl.GenTextures);
        Gl.BindTexture(Gl.Texture2D, Texture);
        Gl.TexImage2D(
            Gl.Texture2D,
            0,
            (int)Gl.Depth24,
            size,
            size,
            0,
            Gl.DepthComponent,
            Gl.UnsignedInt,
            null
        );
        Gl.TexParameter(Gl.Texture2D, 0x2801, (int)Gl.Linear);
        Gl.TexParameter(Gl.Texture2D, 0x2800, (int)Gl.Linear);
        Gl.TexParameter(Gl.Texture2D, 0x2802, 0x812F);
        Gl.TexParameter(Gl.Texture2D, 0x2803, 0x812F);
        Gl.TexParameter(Gl.Texture2D, 0x884C, 0x884E); // answers lit or not, in place of a depth
        _frame = Gl.One(&Gl.GenFramebuffers);
        Gl.BindFramebuffer(Gl.Framebuffer, _frame);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.DepthAttachment, Gl.Texture2D, Texture, 0);
        Gl.DrawBuffer(0);
        Gl.ReadBuffer(0);
    }

    public int Size { get; }
    public uint Texture { get; }

    public void Bind()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, _frame);
        Gl.Viewport(0, 0, Size, Size);
    }

    /// <summary>
    /// The sun's view of what the camera sees, with depth from −1 to 1. It moves by whole pixels, or the shadows'
    /// edges would crawl.
    /// </summary>
    public Matrix4x4 Fit(Camera camera, Vector3 sun, float distance)
    {
        var up = MathF.Abs(sun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY;
        var turn = Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, sun, up);
        Vector3 low = new(float.MaxValue),
            high = new(float.MinValue);
        for (int i = 0; i < 4; i++)
        {
            var ray = camera.FromView(new(i & 1, i >> 1));
            // as far as the ground, if the camera looks down on it
            float fall = ray.Direction.Y < -0.01f ? (ray.Origin.Y + 0.5f) / -ray.Direction.Y : float.MaxValue;
            float far = Math.Clamp(fall, 1, distance);
            float near = Math.Clamp(
                ray.Direction.Y < -0.01f ? (ray.Origin.Y - 6) / -ray.Direction.Y : 0,
                0,
                far
            );
            foreach (var p in stackalloc[] { ray.At(near), ray.At(far) })
            {
                var seen = Vector3.Transform(p, turn);
                (low, high) = (Vector3.Min(low, seen), Vector3.Max(high, seen));
            }
        }
        float size = MathF.Ceiling(Math.Max(high.X - low.X, high.Y - low.Y) / 4) * 4,
            pixel = size / Size;
        Vector3 middle = (low + high) / 2;
        middle.X = MathF.Round(middle.X / pixel) * pixel;
        middle.Y = MathF.Round(middle.Y / pixel) * pixel;
        float near2 = low.Z - 40,
            far2 = high.Z + 5;
        var flat = Matrix4x4.Identity;
        flat.M11 = flat.M22 = 2 / size;
        flat.M41 = -middle.X * 2 / size;
        flat.M42 = -middle.Y * 2 / size;
        flat.M33 = 2 / (far2 - near2);
        flat.M43 = -(far2 + near2) / (far2 - near2);
        return turn * flat;
    }

    public void Dispose()
    {
        uint frame = _frame,
            texture = Texture;
        Gl.DeleteFramebuffers(1, &frame);
        Gl.DeleteTextures(1, &texture);
    }
}
