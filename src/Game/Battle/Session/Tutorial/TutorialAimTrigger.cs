/*
 * Moves a cone onto the local character's aim origin each frame and runs the inherited steps once
 * the target's position lies inside it.
 */
namespace Game;

/// <summary>Fires when the player aims at a target.</summary>
public sealed class TutorialAimTrigger : TutorialTriggerBase
{
    [Authored]
    private EllipticCone _cone = null!;

    [Authored]
    private SceneObject _target = null!;

    protected override void OnFrame()
    {
        if (_oneShot && _fired || !BattleManager.Instance.Exists())
            return;
        if (BattleManager.Instance.LocalCharacter.OrNull()?.aim.GetAimOrigin().OrNull() is not { } origin)
            return;
        // The cone must follow the aim before the test, or IsInside would judge an older pose.
        _cone.Object.Position = origin.Position;
        _cone.Object.Rotation = origin.Rotation;
        if (_target.Exists() && _cone.IsInside(_target.Position))
            Execute();
    }
}
