using System.Numerics;

namespace Engine;

/// <summary>A state that contributes to the pose: the current one, or an earlier one that is fading out.</summary>
internal struct PlayingState
{
    public GraphState State;
    public BoundClip? Clip;

    /// <summary>Loops of the clip since the state was entered.</summary>
    public double Phase;

    /// <summary>Duration of the cross-fade in seconds, and the time elapsed.</summary>
    public float Fade;
    public float Faded;

    /// <summary>Parameters of the blend and the bone rotations, as of the animator's last update.</summary>
    public float X;
    public float Y;
    public Vector4 Bends;

    public readonly float Shows
    {
        get
        {
            if (Faded >= Fade)
                return 1;
            float t = Faded / Fade;
            return t * t * (3 - 2 * t);
        }
    }
}
