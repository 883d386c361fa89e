namespace Game;

/// <summary>A point's letter.</summary>
public enum ControlPointType
{
    A,
    B,
    C,
    D,
    E,
}
