using System.Numerics;

namespace Engine;

/// <summary>One animation: keyframes for named objects, root motion and events.</summary>
public sealed class AnimationClip
{
    /// <summary>Length in seconds.</summary>
    public float Length { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>Root motion in metres per second, in the object's local space.</summary>
    public Vector3 Travel { get; set; }

    /// <summary>
    /// For walk cycles: the right limb repeats the keyframes of the left one, offset by half the length.
    /// </summary>
    public bool IsStride { get; set; }

    /// <summary>Rotations by object name, in degrees added to the rest pose.</summary>
    public Dictionary<string, ClipKey[]> Turn { get; set; } = [];

    /// <summary>Translations by object name, added to the rest pose, in metres or canvas units.</summary>
    public Dictionary<string, ClipKey[]> Move { get; set; } = [];

    /// <summary>Scale factors by object name.</summary>
    public Dictionary<string, ClipKey[]> Size { get; set; } = [];

    /// <summary>Opacities by object name, for canvas groups.</summary>
    public Dictionary<string, ClipKey[]> Fade { get; set; } = [];

    /// <summary>
    /// Objects that hands and feet are attached to by inverse kinematics. A limb that is not listed is released;
    /// without any entry the layers below decide.
    /// </summary>
    public Dictionary<Limb, string>? Grips { get; set; }

    public List<ClipEvent> Events { get; set; } = [];
}
