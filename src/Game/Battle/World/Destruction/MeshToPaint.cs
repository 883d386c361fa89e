namespace Game;

/// <summary>One painted mesh, and which of its vertices are still to be painted.</summary>
public sealed class MeshToPaint(Mesh mesh)
{
    public readonly Mesh mesh = mesh;
    public readonly Color[] colors = mesh.Colors;
    public readonly int[] indicies = [.. Enumerable.Range(0, mesh.Colors.Length)];
    public int notPaintedVerticesCount = mesh.Colors.Length;
}
