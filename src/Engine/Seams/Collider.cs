/*
 * Gives collision shapes a common component base without members of its own.
 */
namespace Engine;

[Pending("a shape to collide with")]
public abstract class Collider : Component { }
