namespace Game;

/// <summary>A mesh with vertex colours, and the vertices that can still change.</summary>
public sealed class MeshToPaint(Mesh mesh)
{
    public readonly Mesh mesh = mesh;
    public readonly Color[] colors = mesh.Colors;
    public readonly int[] indicies = [.. Enumerable.Range(0, mesh.Colors.Length)];
    public int notPaintedVerticesCount = mesh.Colors.Length;
}
