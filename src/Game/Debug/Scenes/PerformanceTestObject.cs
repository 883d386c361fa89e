/// <summary>Says where a copy of the performance test wears its texture.</summary>
public sealed class PerformanceTestObject : Component
{
    [Authored]
    private Model rendererToModify = null!;

    /// <summary>As its material calls it.</summary>
    [Authored]
    private string textureName = "_MainTex";

    /// <summary>On a material of its own.</summary>
    public void Show(Texture texture) => rendererToModify.Materials[0].Set(Material.Id(textureName), texture);
}
