namespace Engine;

/// <summary>A body or collider whose position in the physics library is synchronised with its object.</summary>
internal interface IFollower
{
    /// <summary>Called after the object has moved or a setting has changed.</summary>
    void Follow();
}
