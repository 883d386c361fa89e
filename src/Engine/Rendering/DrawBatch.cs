namespace Engine;

/// <summary>Instances of one mesh part that are drawn with one call.</summary>
sealed class DrawBatch(Mesh mesh, int part, ShaderKind shader)
{
    public readonly Mesh Mesh = mesh;
    public readonly int Part = part;
    public readonly ShaderKind ShaderKind = shader;

    public Instance[] Instances = new Instance[4];
    public int Count;

    /// <summary>The draw list pass that filled it last.</summary>
    public int Pass;

    public ref Instance Add()
    {
        if (Count == Instances.Length)
            Array.Resize(ref Instances, Count * 2);
        return ref Instances[Count++];
    }
}
