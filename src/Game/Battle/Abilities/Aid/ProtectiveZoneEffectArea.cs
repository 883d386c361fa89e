using KNet;

namespace Game;

/// <summary>
/// A zone placed by an ability. Gives buffs to the characters inside until its time is up, its owner dies or it is
/// shot.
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

    /// <summary>Effect played when the zone ends.</summary>
    [Authored]
    private FxId _endFx;

    /// <summary>Variable 0 tells whether the zone is active.</summary>
    [Authored]
    public SyncBoolVarComponent syncBool = null!;

    /// <summary>Variable 0 is the zone's radius in metres.</summary>
    [Authored]
    public SyncFloatVarComponent syncFloatRadius = null!;

    [Authored]
    public SceneObject Visuals = null!;

    /// <summary>The marking on the ground, which is scaled to the zone's radius.</summary>
    [Authored]
    private SceneObject? _ground;

    /// <summary>The team that uses this zone. The other team sees <see cref="_warning"/>.</summary>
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

    /// <param name="timeout">How long the zone lasts, in seconds.</param>
    /// <param name="cast">The object at the centre of the zone.</param>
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
        if (!_buffAura.IsOver && Health is not { IsDead: true })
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
