namespace Game.UI.GameScreenComponents;

/// <summary>Reddens the rims of the picture while the player has little left.</summary>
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
