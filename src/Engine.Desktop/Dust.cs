using System.Numerics;

namespace Engine.Desktop;

/// <summary>Particles and trails: small faces turned to the camera, made anew each frame.</summary>
sealed unsafe class Dust
{
    readonly Shader _shader = new(ShaderText.DustVertex, ShaderText.DustPixel);

    [Pending("draws the particles and trails")]
    public int Draw(Camera camera, in Matrix4x4 view) => 0;
}
