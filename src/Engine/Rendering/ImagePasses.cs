namespace Engine;

/// <summary>What an image effect draws with, from <see cref="Source"/> to <see cref="Target"/>.</summary>
public abstract class ImagePasses
{
    public abstract RenderTexture Source { get; }

    /// <summary>Null for the window.</summary>
    public abstract RenderTexture? Target { get; }

    /// <summary>Draws one picture into another through the effect's material; pass −1 copies.</summary>
    public abstract void Draw(RenderTexture from, RenderTexture? to, int pass);

    /// <summary>A picture for the time of this effect.</summary>
    public abstract RenderTexture Temporary(int width, int height);
}
