using KNet;

namespace Game;

/// <summary>Sounds and particles of a character's movements, triggered by animation events.</summary>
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

    /// <summary>Invisible characters make no sounds and raise no dust.</summary>
    private bool IsNoticed =>
        !NetworkEnviroment.IsServer && !_character.battleLogic.sync.IsHiddenByInvisibility;

    // Only the local player's own footsteps are audible; those of ten characters would drown out everything else.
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
