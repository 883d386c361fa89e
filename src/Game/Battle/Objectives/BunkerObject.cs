namespace Game;

/// <summary>A bunker that one team defends.</summary>
public sealed class BunkerObject : Component
{
    [Authored]
    public TeamId Team = TeamId.NONE;

    private int _initialHealth;
    private Health? _healthComponent;

    protected override void OnWake()
    {
        _healthComponent = Object.Get<Health>();
        _initialHealth = _healthComponent?.GetValue() ?? 0;
        _healthComponent?.DefendingTeam = Team;
    }

    public float GetHealthNormalized() =>
        _initialHealth == 0 ? 0 : _healthComponent!.GetValue() / (float)_initialHealth;

    public bool IsFriendlyToLocalPlayer() =>
        BattleManager.Instance.OrNull()?.LocalCharacter is { } local && local.GetTeamId() == Team;

    public bool IsDestroyed => _healthComponent is { IsDead: true };

    /// <summary>Total damage since the start.</summary>
    public int GetDamageReceived() =>
        _healthComponent == null ? 0 : _initialHealth - _healthComponent.GetValue();
}
