namespace Engine;

/// <summary>The clips for four directions at one speed.</summary>
public sealed class ClipBlendRing
{
    /// <summary>Value of the parameters at which these clips have full weight.</summary>
    public float At { get; set; } = 1;

    public string Forward { get; set; } = "";
    public string Back { get; set; } = "";
    public string Left { get; set; } = "";
    public string Right { get; set; } = "";

    private BoundClip? _forward;
    private BoundClip? _back;
    private BoundClip? _left;
    private BoundClip? _right;

    internal void Prepare(AnimatorGraph graph)
    {
        _forward = graph.Clip(Forward);
        _back = graph.Clip(Back);
        _left = graph.Clip(Left);
        _right = graph.Clip(Right);
    }

    internal BoundClip? Along(float y) => y < 0 ? _back : _forward;

    internal BoundClip? Across(float x) => x < 0 ? _left : _right;
}
