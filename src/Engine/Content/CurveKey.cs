namespace Engine;

/// <summary>A point of a curve. A side without a tangent (not a number) joins its neighbour by a straight line.</summary>
public record struct CurveKey(float Time, float Value, float In = float.NaN, float Out = float.NaN);
