using System.Numerics;

namespace Engine;

/// <summary>One movement: keys for named objects, the way travelled and events.</summary>
public sealed class AnimationClip
{
    /// <summary>Seconds.</summary>
    public float Length { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>Metres a second in the object's own frame while the clip plays.</summary>
    public Vector3 Travel { get; set; }

    /// <summary>A stride: what is written for a left limb is done by the right one half a length later.</summary>
    public bool IsStride { get; set; }

    /// <summary>By the names of objects: degrees added to the rest pose …</summary>
    public Dictionary<string, ClipKey[]> Turn { get; set; } = [];

    /// <summary>… metres added to it, or pixels of the canvas …</summary>
    public Dictionary<string, ClipKey[]> Move { get; set; } = [];

    /// <summary>… factors of its size …</summary>
    public Dictionary<string, ClipKey[]> Size { get; set; } = [];

    /// <summary>… and, for canvas groups, their opacity.</summary>
    public Dictionary<string, ClipKey[]> Fade { get; set; } = [];

    /// <summary>
    /// Objects that hands and feet hold on to. A limb that is not named lets go; without any the layers below decide.
    /// </summary>
    public Dictionary<Limb, string>? Grips { get; set; }

    public List<ClipEvent> Events { get; set; } = [];
}
