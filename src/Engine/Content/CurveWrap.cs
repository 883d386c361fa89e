namespace Engine;

/// <summary>How a curve continues outside its keys.</summary>
public enum CurveWrap
{
    Clamp,
    PingPong,
}
