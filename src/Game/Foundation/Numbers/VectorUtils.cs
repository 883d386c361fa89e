namespace Utils;

/// <summary>Adds a small offset to a vector, so that a scale is never exactly zero.</summary>
public static class VectorUtils
{
    public static Vector3 Near(Vector3 v) => v + new Vector3(0.0001f);

    public static Vector2 Near(Vector2 v) => v + new Vector2(0.0001f);
}
