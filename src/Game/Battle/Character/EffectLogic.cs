/*
 * Entry points for a character's timed effects: one takes synchronised effect data for this
 * character, and a static one takes a place and needs no character.
 */
using KNet;

namespace Game.CharacterLogic;

/// <summary>Timed effects shown on a character.</summary>
public sealed class EffectLogic : AbstractLogic
{
    [Pending("shows an effect for the rest of its life")]
    public void ApplyEffect(SyncEffectComponent.SyncData data) { }

    [Pending("the bone of that name")]
    public SceneObject GetRootBone(string boneName) => Object;

    [Pending("plays an effect at a place")]
    public static void Play(FxId id, Vector3 position, Quaternion rotation, float scale) { }
}
