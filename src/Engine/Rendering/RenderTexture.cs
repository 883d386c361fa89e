using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture that cameras draw into. Textures are lent from a pool: a taken one holds anything, and one that is
/// given back twice stays in the pool once. The pool keeps them for a few frames only, as each size of the window
/// needs others.
/// </summary>
public sealed class RenderTexture : Texture
{
    const int FramesInPool = 5;

    static readonly List<RenderTexture> Pool = new();

    int _framesFree;

    RenderTexture(int width, int height, int depth) => (Width, Height, Depth) = (width, height, depth);

    /// <summary>Bits of depth: 0, 16 or 24 (with stencil).</summary>
    public int Depth { get; }

    /// <summary>Lent out and not yet given back.</summary>
    public bool IsTaken { get; private set; }

    /// <summary>What the window's renderer keeps for this texture.</summary>
    internal IDisposable? Surface;

    /// <summary>Set by the window's renderer once something was drawn.</summary>
    internal SKImage? Drawn;

    internal override SKImage? Image => Drawn;

    public static RenderTexture Take(int width, int height, int depth)
    {
        width = Math.Clamp(width, 1, 4096);
        height = Math.Clamp(height, 1, 4096);
        var texture = Pool.Find(t =>
            !t.IsTaken && t.Width == width && t.Height == height && t.Depth == depth
        );
        if (texture == null)
            Pool.Add(texture = new(width, height, depth));
        texture.IsTaken = true;
        texture._framesFree = 0;
        return texture;
    }

    /// <summary>A picture that belongs to somebody else.</summary>
    internal static RenderTexture Around(int width, int height, IDisposable surface) =>
        new(width, height, 0) { Surface = surface };

    public void Free() => IsTaken = false;

    /// <summary>Called by the window after each frame: disposes what nobody has taken for some frames.</summary>
    internal static void Sweep()
    {
        for (int i = Pool.Count - 1; i >= 0; i--)
        {
            var texture = Pool[i];
            if (texture.IsTaken || ++texture._framesFree <= FramesInPool)
                continue;
            texture.Release();
            Pool.RemoveAt(i);
        }
    }

    internal static void Reset()
    {
        foreach (var texture in Pool)
            texture.Release();
        Pool.Clear();
    }

    /// <summary>Whoever still shows the texture shows nothing from now on.</summary>
    void Release()
    {
        Drawn?.Dispose();
        Surface?.Dispose();
        Drawn = null;
        Surface = null;
    }
}
