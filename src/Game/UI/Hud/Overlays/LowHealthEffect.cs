namespace Game.UI.GameScreenComponents;

/// <summary>Tints the edges of the screen red while the player's health is low.</summary>
public sealed class LowHealthEffect : GameScreenComponent
{
    [Authored]
    private SceneObject _vignette = null!;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    public override void UpdateComponent(Character? target, bool immediately) =>
        SetActiveLowHealthEffect(
            BattleManager.Instance is { IsGameFinished: false, IsLocalPlayerAlive: true } battle
                && battle.LocalCharacter!.Health.IsLow()
        );

    public void SetActiveLowHealthEffect(bool active)
    {
        if (active && !_vignette.IsActive)
            _audioPlayer.OrNull()?.Play();
        _vignette.IsActive = active;
    }
}
