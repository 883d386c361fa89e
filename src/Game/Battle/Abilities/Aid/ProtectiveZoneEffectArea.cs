using KNet;

namespace Game;

/// <summary>
/// A zone spawned by an ability: applies buffs to characters inside until it times out or is shot to pieces.
/// </summary>
public sealed class ProtectiveZoneEffectArea : SpawnableObject
{
    private readonly AuraBuffCaster _buffAura = new();

    [Authored]
    private AudioClipPlayer? _audioClipActivate;

    [Authored]
    private AudioClipPlayer? _audioClipDeactivate;

    [Authored]
    private AudioClipPlayer? _audioClipLoop;

    /// <summary>Played when the zone ends.</summary>
    [Authored]
    private FxId _endFx;

    /// <summary>The first value tells whether the zone is active.</summary>
    [Authored]
    public SyncBoolVarComponent syncBool = null!;

    /// <summary>The first value is the zone's radius.</summary>
    [Authored]
    public SyncFloatVarComponent syncFloatRadius = null!;

    [Authored]
    public SceneObject Visuals = null!;

    /// <summary>Child of the visuals that is scaled to the zone's radius.</summary>
    [Authored]
    private SceneObject? _ground;

    /// <summary>The team that owns the zone; players of other teams see the warning.</summary>
    [Authored]
    private TeamId _team = TeamId.NONE;

    [Authored]
    private SceneObject? _warning;

    private Health? _health;

    public Health? Health => _health ??= Object.Get<Health>();

    protected override void OnWake()
    {
        base.OnWake();
        AddEvent(EventType.OnFixedUpdate);
        AddEvent(EventType.OnUpdate);
    }

    /// <param name="timeout">Lifetime of the zone in seconds.</param>
    /// <param name="cast">Centre of the buffed area.</param>
    public void Init(Character? character, in AuraBuffSettings settings, float timeout, SceneObject cast)
    {
        syncFloatRadius.SetValue(0, settings.radius);
        if (!character.Exists())
            return;
        _buffAura.Settings = settings;
        _buffAura.SetTimeToApplyEffect(timeout);
        _buffAura.SetCaster(character);
        _buffAura.SetCastOrigin(cast);
    }

    public override void OnSpawned()
    {
        _buffAura.ResetTimer(false);
        Visuals.IsActive = false;
        Health?.Revive();
        syncBool.SetValue(0, true);
    }

    public override void Hide() => syncBool.SetValue(0, false);

    protected internal override void OnFixedUpdateEvent()
    {
        if (NetworkEnviroment.IsClient || !syncBool.GetValue(0))
            return;
        if (!_buffAura.IsDisabledByTimeout() && Health is not { IsDead: true })
        {
            _buffAura.Update(fixedDeltaTime);
            return;
        }
        _buffAura.ResetTimer(true);
        if (_endFx.value != 0)
            BattleManager.Instance.GlobalPlayNetworkFx(_endFx, Object.Position, Object.Rotation, 1);
        Hide();
    }

    protected internal override void OnUpdateEvent()
    {
        bool isShown = syncBool.GetValue(0);
        if (isShown && _ground.Exists())
        {
            float size = syncFloatRadius.GetValue(0);
            _ground.LocalScale = new(size, 1, size);
        }
        if (isShown == Visuals.IsActive)
            return;
        Visuals.IsActive = isShown;
        if (isShown)
        {
            if (_warning.Exists())
                _warning.IsActive =
                    BattleManager.Instance.LocalCharacter.OrNull() is { } viewer
                    && viewer.GetTeamId() != _team;
            _audioClipActivate.OrNull()?.Play();
            _audioClipLoop.OrNull()?.Play();
            return;
        }
        _audioClipLoop.OrNull()?.Stop();
        _audioClipDeactivate.OrNull()?.Play();
    }
}
