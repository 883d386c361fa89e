using Jitter2.Collision;

namespace Engine;

/// <summary>A search through the simulation's tree of shapes.</summary>
internal interface ICast
{
    /// <summary>What lies farther away is of no interest any more.</summary>
    float Reach { get; }

    /// <summary>Whether the search comes through a box, and how far away it enters.</summary>
    bool Enters(in TreeBox box, out float distance);

    void Meet(PlacedShape shape);
}
