namespace Utils;

/// <summary>Nudges a vector off an exact value, so that a scale is never quite zero.</summary>
public static class VectorUtils
{
    public static Vector3 Near(Vector3 v) => v + new Vector3(0.0001f);

    public static Vector2 Near(Vector2 v) => v + new Vector2(0.0001f);
}
