namespace Engine;

/// <summary>
/// An object that can be destroyed while references to it remain: test them with <see cref="Existence.Exists"/>.
/// </summary>
public abstract class EngineObject
{
    internal bool IsDestroyed { get; set; }
}
