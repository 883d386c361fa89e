/// <summary>A camera that follows an object, with keys that control the character's animations.</summary>
public sealed class CamTest : Component
{
    private static readonly int Speed = Animator.Id("Speed");
    private static readonly int Strafe = Animator.Id("Strafe");
    private static readonly int Squat = Animator.Id("Squat");
    private static readonly int Far = Animator.Id("far");
    private static readonly int Close = Animator.Id("close");
    private static readonly int Jump = Animator.Id("jump");

    [Authored]
    private string targetName = "";

    /// <summary>Fraction of the remaining rotation applied per frame.</summary>
    [Authored]
    private float smoothAngle = 0.05f;

    /// <summary>Animator of this camera.</summary>
    [Authored]
    private Animator anim = null!;

    /// <summary>Animator of the object that carries the target during a jump.</summary>
    [Authored]
    private Animator animJump = null!;

    /// <summary>Hidden while this camera is active.</summary>
    [Authored]
    private SceneObject? oldCam;

    /// <summary>Assigned to the character.</summary>
    [Authored]
    private AnimatorGraph? charController;

    private SceneObject? targetTr;
    private Animator? charAnim;

    protected override void OnStart()
    {
        targetTr = FindByName(targetName);
        charAnim = targetTr?.Get<Animator>();
        if (charController.Exists())
            charAnim.OrNull()?.Graph = charController;
    }

    private static SceneObject? FindByName(string name)
    {
        foreach (SceneObject root in Scenes.Roots)
            if ((root.Name == name ? root : root.Find(name)) is { } found)
                return found;
        return null;
    }

    protected override void OnLateFrame()
    {
        if (!targetTr.Exists())
            return;
        oldCam.OrNull()?.IsActive = false;
        Object.Position = targetTr.Position;
        Quaternion turned = Quaternion.Lerp(Object.Rotation, targetTr.Rotation, smoothAngle);
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, turned);
        Object.Angles = new(0, Trig.Atan2(forward.X, forward.Z) * 180 / MathF.PI, 0);
        if (Keys.WentDown(Key.U))
            anim.Trigger(Far);
        if (Keys.WentDown(Key.Y))
            anim.Trigger(Close);
        if (Keys.WentDown(Key.R))
        {
            targetTr.SetParent(animJump.Object, keepWorld: true);
            animJump.Trigger(Jump);
        }
        if (!charAnim.Exists())
            return;
        if (Keys.WentDown(Key.W))
            charAnim.Set(Squat, false);
        // If opposite keys are pressed, the later line wins.
        Drive(Key.W, Speed, 1);
        Drive(Key.S, Speed, -0.5f);
        Drive(Key.A, Strafe, -0.5f);
        Drive(Key.D, Strafe, 0.5f);
    }

    private void Drive(Key key, int parameter, float value)
    {
        if (Keys.Held(key))
            charAnim!.Set(parameter, value);
        else if (Keys.WentUp(key))
            charAnim!.Set(parameter, 0f);
    }
}
