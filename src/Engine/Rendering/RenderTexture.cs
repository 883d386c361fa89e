using SkiaSharp;

namespace Engine;

/// <summary>
/// A texture that cameras render to. Textures come from a pool: their initial content is undefined, and returning one
/// twice is harmless. The pool keeps unused ones only for a few frames, because each window size needs others.
/// </summary>
public sealed class RenderTexture : Texture
{
    /// <summary>Larger textures are cut to this width and height.</summary>
    public const int MaxSide = 4096;

    private const int FramesInPool = 5;

    private static readonly List<RenderTexture> Pool = [];

    private int _framesFree;

    private RenderTexture(int width, int height, int depth) =>
        (Width, Height, Depth) = (width, height, depth);

    /// <summary>Bits of the depth buffer: 0, 16 or 24 (with stencil).</summary>
    public int Depth { get; }

    /// <summary>Taken from the pool and not yet returned.</summary>
    public bool IsTaken { get; private set; }

    /// <summary>The renderer's framebuffer for this texture.</summary>
    internal IDisposable? Framebuffer;

    /// <summary>The Skia image of the texture; set by the renderer after the first rendering.</summary>
    internal SKImage? Drawn;

    internal override SKImage? Image => Drawn;

    public static RenderTexture Take(int width, int height, int depth)
    {
        width = Math.Clamp(width, 1, MaxSide);
        height = Math.Clamp(height, 1, MaxSide);
        RenderTexture? texture = Pool.Find(t =>
            !t.IsTaken && t.Width == width && t.Height == height && t.Depth == depth
        );
        if (texture == null)
            Pool.Add(texture = new(width, height, depth));
        texture.IsTaken = true;
        texture._framesFree = 0;
        return texture;
    }

    /// <summary>Wraps a framebuffer that the renderer owns.</summary>
    internal static RenderTexture Around(int width, int height, IDisposable surface) =>
        new(width, height, 0) { Framebuffer = surface };

    public void Free() => IsTaken = false;

    /// <summary>Called after each frame: disposes pooled textures that were not used for some frames.</summary>
    internal static void Sweep()
    {
        for (int i = Pool.Count - 1; i >= 0; i--)
        {
            RenderTexture texture = Pool[i];
            if (texture.IsTaken || ++texture._framesFree <= FramesInPool)
                continue;
            texture.Release();
            Pool.RemoveAt(i);
        }
    }

    internal static void Reset()
    {
        foreach (RenderTexture texture in Pool)
            texture.Release();
        Pool.Clear();
    }

    /// <summary>Frees the GPU memory. UI elements that still refer to the texture show nothing.</summary>
    private void Release()
    {
        Drawn?.Dispose();
        Framebuffer?.Dispose();
        Drawn = null;
        Framebuffer = null;
    }
}
