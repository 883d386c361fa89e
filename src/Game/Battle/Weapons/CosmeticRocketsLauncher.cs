namespace Game;

/// <summary>Rockets that are only for show.</summary>
public sealed class CosmeticRocketsLauncher : FastBehaviour
{
    [Pending("fires one at each target")]
    public void Play(SceneObject[] targetsOverride) { }
}
