using KNet;

namespace Game;

/// <summary>A vehicle with its seats: shows damage effects by health, and is destroyed at zero.</summary>
public sealed class Vehicle : Component
{
    /// <summary>Fraction of health above which no damage is shown.</summary>
    private const float Sound = 0.85f;

    [Authored]
    private Explodable? _deathExplodable;

    [Authored]
    private SceneObject? _deathExplosionEffectTemplate;

    [Authored]
    private SceneObject? _deathExplostionRoot;

    [Authored]
    private SceneObject? _healthEffectRoot;

    /// <summary>In order of health, lowest first.</summary>
    [Authored]
    private SceneObject[] _healthEffects = [];

    /// <summary>Seconds for which the previous effect remains.</summary>
    [Authored]
    private float _healthEffectTransitionTime;

    [Authored]
    private Controllable[] _seats = [];

    /// <summary>Determines which obstacles the vehicle breaks.</summary>
    [Authored]
    private DestructionConfig.VehicleClass _vehicleClass;

    /// <summary>Markers that point out the vehicle until someone enters it.</summary>
    [Authored]
    private List<SceneObject> _markers = [];

    private SceneObject? _currentHealthEffect;
    private int _currentHealthEffectIndex = -1;

    public List<SceneObject> Markers => _markers;
    public Controllable[] Seats => _seats;
    public DestructionConfig.VehicleClass VehicleClass => _vehicleClass;
    public VehicleController Controller => field ??= Object.Get<VehicleController>()!;
    public Health Health => field ??= Object.Get<Health>()!;
    public EffectLogic? Effect => field ??= Object.Get<EffectLogic>();
    public bool IsDead { get; set; }

    /// <summary>The replicated speed in kilometres per hour, rounded down.</summary>
    public int ShownSpeed =>
        Array.Find(_seats, seat => seat is DriverSeat) is DriverSeat driver ? driver.syncData.speed : 0;
    public bool IsTank => Controller is { TankControls: true };

    protected override void OnWake()
    {
        if (NetworkEnviroment.IsClientBehaviour(Object.Get<NetworkIdentity>()) && Controller != null)
            Controller.IsEnabled = false;
        List<ColliderMaterial> materials = [];
        Object.GetAll(materials, Search.Below, true);
        foreach (ColliderMaterial material in materials)
            material.vehicle = this;
        Health.onDeath += OnDeath;
        Health.onValueChanged += OnHealthChanged;
        SwitchMarkers(true);
    }

    protected override void OnStep()
    {
        // The controller is only enabled where the vehicle is simulated.
        if (Object.Position.Y > BattleManager.Abyss || !Controller.IsEnabled)
            return;
        // A train can throw it out of the level, where it would fall forever with everybody inside.
        Controller.IsEnabled = false;
        Controller.Rigidbody.IsKinematic = true;
        Health.SetValue(0, ImpactDealer.Physics);
        foreach (Controllable seat in _seats)
            if (seat.Character.OrNull()?.Health is { } occupant)
            {
                occupant.GodMode = false;
                occupant.SetValue(0, ImpactDealer.Physics);
            }
    }

    private void SwitchMarkers(bool on)
    {
        foreach (SceneObject marker in _markers)
            if (marker.Exists())
                marker.IsActive = on;
    }

    /// <summary>Once someone drives, the markers are no longer needed.</summary>
    public void HideMarkers() => SwitchMarkers(false);

    private void OnHealthChanged(Health.ChangeInfo change)
    {
        ShowDamage(change.percent);
        if (change.increased || BattleManager.GetPlayer(change.impactDealer.character) is not { } player)
            return;
        player.CurrentStats.OutcomeVehicleDamage += change.delta;
        BattleManager.Instance.LogVehicleDamaged(player, this, change.delta);
    }

    private void ShowDamage(float percent)
    {
        int count = _healthEffects.Length,
            stage = (int)MathF.Ceiling(percent * (count + 1)) - 1;
        if (percent >= Sound)
        {
            RemoveEffect();
            return;
        }
        stage = Math.Max(0, stage);
        if (stage >= count || stage == _currentHealthEffectIndex)
            return;
        RemoveEffect();
        _currentHealthEffect = SceneObjectUtils.Instantiate(
            _healthEffects[stage],
            _healthEffectRoot ?? Object
        );
        _currentHealthEffectIndex = stage;
    }

    private void RemoveEffect()
    {
        if (_currentHealthEffect.Exists())
            _currentHealthEffect.Destroy(_healthEffectTransitionTime);
        _currentHealthEffect = null;
        _currentHealthEffectIndex = -1;
    }

    private void OnDeath(Health.DeathInfo info)
    {
        if (_deathExplodable.Exists())
            _deathExplodable.Explode(
                _deathExplodable.Object.Position,
                _deathExplodable.Object.Rotation,
                info.damageDealer.character
            );
        if (!NetworkEnviroment.IsServer && _deathExplosionEffectTemplate.Exists())
            SceneObjectUtils.Instantiate(_deathExplosionEffectTemplate, _deathExplostionRoot ?? Object);
        if (!NetworkEnviroment.IsClient && !BattleManager.Instance.IsGameFinished)
            BattleManager.Instance.LogVehicleDestroyed(info.damageDealer, this);
        IsDead = true;
        HideMarkers();
    }
}
