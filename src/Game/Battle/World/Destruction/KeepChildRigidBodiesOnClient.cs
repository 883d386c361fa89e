namespace Game;

/// <summary>Bodies right below are only for show: clients simulate them, too.</summary>
public sealed class KeepChildRigidBodiesOnClient : Component;
