using System.Numerics;

namespace Engine;

/// <summary>Turns an object by a parameter, as the spine is turned by the aim.</summary>
public sealed class Bend
{
    public string Bone { get; set; } = "";
    public string By { get; set; } = "";

    /// <summary>Degrees for each unit of the parameter.</summary>
    public Vector3 Turn { get; set; }

    /// <summary>The parameter counts no further than this, either way.</summary>
    public float Limit { get; set; } = float.MaxValue;

    internal int BoneIndex { get; private set; }
    internal int Slot { get; private set; }

    internal void Prepare(AnimatorGraph graph)
    {
        Slot = graph.Slot(By);
        BoneIndex = graph.Bone(Bone);
    }
}
