namespace Game;

/// <summary>What a badge may ask about an event at a point.</summary>
public sealed class CapturePointEventContext : PatchEventContext
{
    public ControlPoint? controlPoint;
    public bool isKillerOnPoint;
    public bool isTargetOnPoint;
    public PatchControlPointState controlPointState;
}
