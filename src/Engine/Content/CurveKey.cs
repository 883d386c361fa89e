namespace Engine;

/// <summary>A key of a curve. A side whose slope is NaN is interpolated linearly.</summary>
public record struct CurveKey(float Time, float Value, float In = float.NaN, float Out = float.NaN);
