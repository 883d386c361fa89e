/*
 * Plays a line when the battle's kill trigger reports that a local character has killed someone
 * from another team than the current target's. OnScreenEnable subscribes and lifts the block that
 * OnGameOver sets. UpdateComponent keeps the target current, because OnKill receives no target of
 * its own to compare teams with.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>Plays a voice line of the player's hero after a kill.</summary>
public sealed class PlayerVoice : GameScreenComponent
{
    /// <summary>For heroes without voice lines of their own.</summary>
    [Authored]
    private AudioClipPlayer _audioPlayer = null!;

    private Character? _lastTarget;
    private Utils.AudioManager.Source? _lastPlayedSound;
    private bool _isGameOver;

    public override void OnGameOver() => _isGameOver = true;

    public override void OnBattleLeft() => _lastTarget = null;

    public override void OnScreenEnable(Character? target)
    {
        _isGameOver = false;
        _lastTarget = target;
        if (BattleManager.Instance.OrNull()?.KillTrigger.OrNull() is not { } trigger)
            return;
        trigger.OnTrigger -= OnKill;
        trigger.OnTrigger += OnKill;
    }

    public override void UpdateComponent(Character? target, bool immediately) => _lastTarget = target;

    private void OnKill(KNet.AbstractTriggerMessage msg)
    {
        TriggerKillComponent.TriggerKillMessage kill = (TriggerKillComponent.TriggerKillMessage)msg;
        // The last condition holds back a new line only while the shared player is still sounding;
        // a busy player of the hero's own is left to playIfBusy below.
        if (
            _isGameOver
            || !_lastTarget.Exists()
            || !kill.victim.Exists()
            || kill.victim.GetTeamId() == _lastTarget.GetTeamId()
            || kill.damageDealer.character.OrNull() is not { battleLogic.isLocal: true } dealer
            || _lastPlayedSound is { isBusy: true } last && last.player == _audioPlayer
        )
            return;
        // The tutorial uses the shared player for every hero.
        AudioClipPlayer? own = BattleManager.IsTutorial
            ? null
            : dealer.GetHeroData()?.killCharacterAudioPlayer.OrNull();
        _lastPlayedSound = (own ?? _audioPlayer).Play(playIfBusy: false);
    }
}
