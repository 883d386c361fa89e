namespace Game.UI;

/// <summary>Hands its clicks on to another object.</summary>
public sealed class StartScreenButton : Component
{
    [Authored]
    private SceneObject _target = null!;

    protected override void OnWake() =>
        Object.Get<Button>()!.Clicked.Add(() => Pointers.Send(_target, new(), PointerPhase.Submit));
}
