/// <summary>Tells the performance test which material property of a copy holds the texture.</summary>
public sealed class PerformanceTestObject : Component
{
    [Authored]
    private Model rendererToModify = null!;

    /// <summary>Name of the material's texture property.</summary>
    [Authored]
    private string textureName = "_MainTex";

    /// <summary>Uses a separate instance of the material.</summary>
    public void Show(Texture texture) => rendererToModify.Materials[0].Set(Material.Id(textureName), texture);
}
