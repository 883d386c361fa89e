using KNet;

namespace Game;

/// <summary>What a character's movements sound like and stir up. The clips call it at the right moments.</summary>
public sealed class BodyEffects : Component
{
    [Authored]
    private Character _character = null!;

    [Authored]
    private AudioClipPlayer _step = null!;

    [Authored]
    private AudioClipPlayer _swap = null!;

    [Authored]
    private AudioClipPlayer _roll = null!;

    [Authored]
    private Emitter _dust = null!;

    /// <summary>Who is invisible gives nothing away.</summary>
    private bool IsNoticed =>
        !NetworkEnviroment.IsServer && !_character.battleLogic.sync.IsHiddenByInvisibility;

    // Ten pairs of feet would drown everything else: the player hears his own.
    private void OnFootDown() => PlayForOwner(_step);

    private void OnWeaponSwap() => PlayForOwner(_swap);

    private void OnRoll()
    {
        if (!IsNoticed)
            return;
        _roll.Play();
        _dust.Play();
    }

    private void PlayForOwner(AudioClipPlayer sound)
    {
        if (_character.battleLogic.isLocal)
            sound.Play();
    }
}
