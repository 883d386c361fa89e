using System.Numerics;

namespace Engine;

/// <summary>One state as it shows: the current one, or an earlier one that still fades.</summary>
internal struct Playing
{
    public GraphState State;
    public BoundClip? Clip;

    /// <summary>Passes of the clip since the state was entered.</summary>
    public double Phase;

    /// <summary>Seconds of the fade and how many of them are over.</summary>
    public float Fade;
    public float Faded;

    /// <summary>The mix's parameters and the bends, as they were when the animator last moved.</summary>
    public float X;
    public float Y;
    public Vector4 Bends;

    public readonly float Shows
    {
        get
        {
            if (Faded >= Fade)
                return 1;
            var t = Faded / Fade;
            return t * t * (3 - 2 * t);
        }
    }
}
