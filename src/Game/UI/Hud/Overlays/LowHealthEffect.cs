/*
 * Switches the vignette and the heartbeat together, using the vignette's active state as the only
 * memory of whether the effect is on. UpdateComponent polls the local character, not the target it
 * is given, and OnScreenDisable ends the effect.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>Tints the edges of the screen red and plays a heartbeat while the player's health is low.</summary>
public sealed class LowHealthEffect : GameScreenComponent
{
    /// <summary>In seconds.</summary>
    private const float SoundFade = 0.3f;

    [Authored]
    private SceneObject _vignette = null!;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    public override void UpdateComponent(Character? target, bool immediately) =>
        SetActiveLowHealthEffect(
            BattleManager.Instance is { IsGameFinished: false, IsLocalPlayerAlive: true } battle
                && battle.LocalCharacter!.Health.IsLow()
        );

    public override void OnScreenDisable() => SetActiveLowHealthEffect(false);

    public void SetActiveLowHealthEffect(bool active)
    {
        // Called on every update, so without this check the sound would be started again each
        // time.
        if (active == _vignette.IsActive)
            return;
        _vignette.IsActive = active;
        if (active)
            _audioPlayer.OrNull()?.Play();
        else
            _audioPlayer.OrNull()?.Stop(SoundFade);
    }
}
