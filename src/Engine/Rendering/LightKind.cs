namespace Engine;

public enum LightKind
{
    /// <summary>Directional light along its object's forward axis.</summary>
    Sun,
    Point,
    Spot,
}
