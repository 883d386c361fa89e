namespace Engine;

/// <summary>A body or collider that the simulation keeps at the place of its object.</summary>
internal interface IFollower
{
    /// <summary>The object moved, or a setting changed.</summary>
    void Follow();
}
