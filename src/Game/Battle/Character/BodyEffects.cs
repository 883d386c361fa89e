using KNet;

namespace Game;

/// <summary>
/// Plays the sounds and the dust of a character's movements. Its methods are called by animation events.
/// </summary>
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

    /// <summary>False while the character is invisible: sounds and dust would tell enemies where he is.</summary>
    private bool CanBeNoticed =>
        !NetworkEnviroment.IsServer && !_character.battleLogic.sync.IsHiddenByInvisibility;

    // Each player only hears his own footsteps: those of ten characters would be louder than everything else.
    [CalledByContent]
    private void OnFootDown() => PlayForOwner(_step);

    [CalledByContent]
    private void OnWeaponSwap() => PlayForOwner(_swap);

    [CalledByContent]
    private void OnRoll()
    {
        if (!CanBeNoticed)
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
