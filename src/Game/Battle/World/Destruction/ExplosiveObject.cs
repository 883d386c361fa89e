using KNet;

namespace Game;

/// <summary>Explodes when it is destroyed, credited to the character that destroyed it.</summary>
public sealed class ExplosiveObject : VanishingObject
{
    [Authored]
    private Explodable _explodable = null!;

    /// <summary>Delay in seconds, so that neighbouring objects explode one after another.</summary>
    [Authored]
    private float _fuse = 0.15f;

    protected override void OnAwake()
    {
        base.OnAwake();
        _explodable.Init();
    }

    protected override void RunDestruction()
    {
        if (!NetworkEnviroment.IsClient)
            Run(GoOff());
    }

    private IEnumerator<Wait> GoOff()
    {
        yield return Wait.Seconds(_fuse);
        _explodable.Explode(Object.Position, Object.Rotation, Destroyer.OrNull());
        base.RunDestruction();
    }
}
