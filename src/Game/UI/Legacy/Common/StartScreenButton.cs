/*
 * On waking, subscribes to the Button of its own object, which must exist, and sends each click to
 * the target as a Submit event.
 */
namespace Game.UI;

/// <summary>Forwards its clicks to another object.</summary>
public sealed class StartScreenButton : Component
{
    [Authored]
    private SceneObject _target = null!;

    protected override void OnWake() =>
        Object.Get<Button>()!.Clicked.Add(() => Pointers.Send(_target, new(), PointerPhase.Submit));
}
