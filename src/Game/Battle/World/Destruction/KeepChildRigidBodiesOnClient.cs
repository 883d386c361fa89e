namespace Game;

/// <summary>
/// Keeps the rigid bodies of direct children on clients, where they are simulated for visual effect only.
/// </summary>
public sealed class KeepChildRigidBodiesOnClient : Component;
