namespace Game;

/// <summary>Bots that stand and wait until the script wakes them.</summary>
public sealed class TutorialOpponents : Component
{
    [Authored]
    private CharacterSpawner[] _opponents = [];

    protected override void OnWake() => BattleManager.Instance.OnBattleStarted += Wait;

    private void Wait() => SwitchBots(false);

    public void Begin() => SwitchBots(true);

    private void SwitchBots(bool on)
    {
        foreach (CharacterSpawner opponent in _opponents)
            if (opponent.SpawnedCharacter.OrNull()?.Player is { } player)
                player.aiControlled = on;
    }
}
