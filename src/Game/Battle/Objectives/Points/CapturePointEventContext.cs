namespace Game;

/// <summary>Data about an event at a point, for the conditions of badges.</summary>
public sealed class CapturePointEventContext : PatchEventContext
{
    public ControlPoint? controlPoint;
    public bool isKillerOnPoint;
    public bool isTargetOnPoint;
    public PatchControlPointState controlPointState;
}
