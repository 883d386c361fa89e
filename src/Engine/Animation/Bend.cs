using System.Numerics;

namespace Engine;

/// <summary>Rotates a bone in proportion to a parameter, for example the spine by the aim.</summary>
public sealed class Bend
{
    public string Bone { get; set; } = "";
    public string By { get; set; } = "";

    /// <summary>Degrees per unit of the parameter.</summary>
    public Vector3 Turn { get; set; }

    /// <summary>The parameter is clamped to this range in both directions.</summary>
    public float Limit { get; set; } = float.MaxValue;

    internal int BoneIndex { get; private set; }
    internal int Slot { get; private set; }

    internal void Prepare(AnimatorGraph graph)
    {
        Slot = graph.Slot(By);
        BoneIndex = graph.Bone(Bone);
    }
}
