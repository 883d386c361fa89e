namespace Engine;

/// <summary>What can be destroyed while somebody still holds a reference: ask <see cref="Existence.Exists"/>.</summary>
public abstract class EngineObject
{
    internal bool IsDestroyed { get; set; }
}
