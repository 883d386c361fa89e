namespace KNet;

/// <summary>A corner of the box that contains all replicated positions.</summary>
public struct WorldBoundary(int x, int y, int z)
{
    [Authored]
    public int x = x,
        y = y,
        z = z;

    public readonly Vector3 ToVector() => new(x, y, z);
}
