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

    /// <summary>Keys are a time from 0 to 1 and up to three numbers: degrees added to the rest pose …</summary>
    public Dictionary<string, float[][]> Turn { get; set; } = [];

    /// <summary>… metres added to it …</summary>
    public Dictionary<string, float[][]> Move { get; set; } = [];

    /// <summary>… factors of its size (one number for all three) …</summary>
    public Dictionary<string, float[][]> Size { get; set; } = [];

    public List<ClipEvent> Events { get; set; } = [];
}
