namespace KNet;

/// <summary>A corner of the space in which replicated positions lie.</summary>
public struct WorldBoundary(int x, int y, int z)
{
    [Authored]
    public int x = x,
        y = y,
        z = z;

    public readonly Vector3 ToVector() => new(x, y, z);
}
