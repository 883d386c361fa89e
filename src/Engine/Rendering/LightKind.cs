namespace Engine;

public enum LightKind
{
    /// <summary>Shines everywhere along its object's forward direction.</summary>
    Sun,
    Point,
    Spot,
}
