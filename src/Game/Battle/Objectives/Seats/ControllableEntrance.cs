namespace Game;

/// <summary>A place where a seat or gun can be entered. Its trigger is on the same object.</summary>
public sealed class ControllableEntrance : FastBehaviour
{
    [Authored]
    private Controllable _controllable = null!;

    /// <summary>Selects how a character enters.</summary>
    [Authored]
    private ControllableType _type;

    /// <summary>Whether an entering character is held to the positions below.</summary>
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
