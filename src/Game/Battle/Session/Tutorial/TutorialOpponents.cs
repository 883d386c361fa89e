namespace Game;

/// <summary>Bots that wait for the player, then fight one after another.</summary>
public sealed class TutorialOpponents : Component
{
    [Authored]
    private CharacterSpawner[] _opponents = [];

    private bool _hasBegun;

    protected override void OnWake() =>
        BattleManager.Instance.OnBattleStarted += () =>
        {
            Choose();
            // Otherwise they would fire at whoever comes into view.
            LockWeapons(true);
        };

    /// <summary>Called when the player has arrived.</summary>
    [CalledByContent]
    public void Begin()
    {
        _hasBegun = true;
        LockWeapons(false);
    }

    private void LockWeapons(bool isLocked)
    {
        foreach (CharacterSpawner opponent in _opponents)
            opponent.SpawnedCharacter.OrNull()?.weapon.SetCanUseWeapon(isLocked);
    }

    protected override void OnFrame()
    {
        if (_hasBegun)
            Choose();
    }

    /// <summary>Activates the first living bot, and any bot that is damaged.</summary>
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
