namespace Game;

/// <summary>Bots that stand and wait for the player, then fight him one after the other.</summary>
public sealed class TutorialOpponents : Component
{
    [Authored]
    private CharacterSpawner[] _opponents = [];

    private bool _hasBegun;

    protected override void OnWake() => BattleManager.Instance.OnBattleStarted += Choose;

    /// <summary>The player is there.</summary>
    public void Begin() => _hasBegun = true;

    protected override void OnFrame()
    {
        if (_hasBegun)
            Choose();
    }

    /// <summary>The first one still alive fights, and whoever is hurt.</summary>
    private void Choose()
    {
        bool isNext = _hasBegun;
        foreach (CharacterSpawner opponent in _opponents)
        {
            if (opponent.SpawnedCharacter.OrNull() is not { Player: { } player } character)
                continue;
            bool isHurt = character.Health.GetValue() < character.Health.GetMaxValue();
            player.aiControlled = _hasBegun && !character.IsDead && (isNext || isHurt);
            isNext &= character.IsDead;
        }
    }
}
