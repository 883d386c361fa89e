using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;

namespace Engine;

/// <summary>Keeps the relative position and rotation of two bodies.</summary>
public sealed class FixedJoint : Joint
{
    private WeldJoint? _weld;

    private protected override float Strain => _weld!.BallSocket.Impulse.Length() / Clock.Step;

    private protected override void Hold(RigidBody own, RigidBody other) =>
        _weld = new WeldJoint(Physics.World, other, own, Object.Position);

    private protected override void LetGo()
    {
        _weld!.Remove();
        _weld = null;
    }
}
