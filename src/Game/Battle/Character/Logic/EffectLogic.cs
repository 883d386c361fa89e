using KNet;

namespace Game.CharacterLogic;

/// <summary>Effects and sounds on a character, by id, on every peer.</summary>
public sealed class EffectLogic : AbstractLogic
{
    [Pending("starts an effect on this character; 0 seconds take the row's")]
    public void Play(FxId effect, float duration, float scale, Vector3 position, Quaternion rotation) { }

    public void Play(FxId effect, SceneObject at, float duration, float scale) =>
        Play(effect, duration, scale, at.Position, at.Rotation);

    [Pending("plays an effect once at a place, on this device")]
    public static void Play(FxId id, Vector3 position, Quaternion rotation, float scale) { }

    [Pending("shows one entry of the replicated list")]
    public void ApplyEffect(SyncEffectComponent.SyncData entry) { }

    [Pending("the bone of a name, or this object")]
    public SceneObject GetRootBone(string boneName) => Object;
}
