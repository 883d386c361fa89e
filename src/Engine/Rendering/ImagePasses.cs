namespace Engine;

/// <summary>
/// The render passes available to a post-processing effect, from <see cref="Source"/> to <see cref="Target"/>.
/// </summary>
public abstract class ImagePasses
{
    public abstract RenderTexture Source { get; }

    /// <summary>Null for the window.</summary>
    public abstract RenderTexture? Target { get; }

    /// <summary>Draws a texture into another one with the effect's material; pass −1 copies it.</summary>
    public abstract void Draw(RenderTexture from, RenderTexture? to, int pass);

    /// <summary>A temporary render texture, released after this effect.</summary>
    public abstract RenderTexture Temporary(int width, int height);
}
