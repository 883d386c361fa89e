namespace Game;

/// <summary>A large thing that breaks into parts.</summary>
public partial class MacroDestructibleObject : DestructibleObjectBase
{
    /// <summary>Small debris that every device simulates for itself.</summary>
    [Authored]
    private SceneObject? _smallRigidBodiesGroup;

    public SceneObject? SmallRigidBodiesGroup => _smallRigidBodiesGroup;
}
