namespace Game;

/// <summary>Where a controllable can be entered. Its trigger is on the same object.</summary>
public sealed class ControllableEntrance : FastBehaviour
{
    [Authored]
    private Controllable _controllable = null!;

    /// <summary>How one climbs in here.</summary>
    [Authored]
    private ControllableType _type;

    /// <summary>Who enters is held to the points below.</summary>
    [Authored]
    public bool isTransformConstrained = true;

    [Authored]
    public SceneObject? animationStartTransform;

    [Authored]
    public SceneObject? animationFinalTransform;

    [Authored]
    public float blendTime;

    public Controllable Controllable => _controllable;
    public ControllableType Type => _type;
}
