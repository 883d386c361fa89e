using Jitter2.Collision;

namespace Engine;

/// <summary>A search in the bounding volume tree of the physics library.</summary>
internal interface ICast
{
    /// <summary>Maximum distance at which a further shape would count.</summary>
    float Reach { get; }

    /// <summary>Whether the search enters a bounding box, and at which distance.</summary>
    bool Enters(in TreeBox box, out float distance);

    void Meet(PlacedShape shape);
}
