namespace KNet;

/// <summary>A corner of the box in which replicated positions must lie.</summary>
public struct WorldBoundary(int x, int y, int z)
{
    [Authored]
    public int x = x,
        y = y,
        z = z;

    public readonly Vector3 ToVector() => new(x, y, z);
}
