namespace Game;

/// <summary>Gameplay settings.</summary>
public sealed class GameplayConfig : ConfigSingleton<GameplayConfig>
{
    /// <summary>Layers that projectiles hit.</summary>
    public LayerMask projectileWeaponRaycastLayer;

    /// <summary>On a client, layers outside this mask don't collide with each other.</summary>
    public LayerMask clientPhysicsLayers;

    /// <summary>Layers that characters collide with.</summary>
    public LayerMask characterControllerCastLayer = LayerMask.All;

    /// <summary>Layers of characters, for searches for characters nearby.</summary>
    public LayerMask characterLayers = LayerMask.All;

    /// <summary>Seconds by which a preset's cooldown grows with each death.</summary>
    public int NumRespawnSecondsToAddOnDeath = 5;
    public int NumSecondsToTriggerAfkWarning = 20;
    public int NumSecondsToDisconnectAfterAfkWarning = 15;
    public int MaxTeamScore = 1000;

    /// <summary>Minimum distance in metres of a long-range kill.</summary>
    public float sniperKillRange = 15;

    /// <summary>Seconds after dealing damage in which the victim's death counts as an assist.</summary>
    public float assistTimeout = 3;

    /// <summary>Seconds of invulnerability after a respawn.</summary>
    public float respawnImmunityTime = 3;

    /// <summary>Maps distance, as a fraction of the radius, to a fraction of the damage.</summary>
    public Curve explosionsDamageCurve = Curve.Linear(0, 1, 1, 0);
    public bool isFriendlyFireEnabled = true;

    public DeathmatchSettings deathmatchSettings = new();
    public ControlSettings controlSettings = new();
    public CapturePointsSettings capturePointsSettings = new();
    public AssaultSettings assaultSettings = new();
    public DeliverySettings deliverySettings = new();
    public CaptureTheFlagSettings captureTheFlagSettings = new();
    public ScavengingSettings scavengingSettings = new();
    public DominationSettings dominationSettings = new();
    public ZoneControlSettings zoneControlSettings = new();

    /// <summary>Damage types that a pushed body passes on to whatever it hits.</summary>
    public DamageType[] TransmittedDamageTypes = [];
    public int minimalHeroBuffedCooldown = 5;

    [Authored]
    private float _cameraStickSensitivity = 0.04f;

    // Smoothing of a vehicle's steering direction.
    public float controllableDirectionMaxSpeed = 10000;
    public float controllableDirectionSmoothTime = 0.05f;
    public float controllableDirectionMaxDelta = 45;
    public float controllableTurnSpeed = 100;

    public ControllableType[] driverControllableTypes = [];
    public ControllableType[] gunnerControllableTypes = [];

    /// <summary>Minimum frame rate at which players are asked to rate the game.</summary>
    public int MinAverageFps;

    /// <summary>
    /// Degrees of rotation per unit of stick movement. Not scaled by screen size, which desktops don't report.
    /// </summary>
    public float CameraStickSensitivity => _cameraStickSensitivity * LocalSettings.Instance.Sensitivity;

    /// <summary>Null for the tutorial.</summary>
    public BaseModeSettings? GetModeSettings(LevelData.MissionType mission) =>
        mission switch
        {
            LevelData.MissionType.Deathmatch => deathmatchSettings.Base,
            LevelData.MissionType.Control => controlSettings,
            LevelData.MissionType.Assault => assaultSettings,
            LevelData.MissionType.Delivery => deliverySettings,
            LevelData.MissionType.CaptureTheFlag => captureTheFlagSettings,
            LevelData.MissionType.Scavenging => scavengingSettings,
            LevelData.MissionType.Domination => dominationSettings,
            LevelData.MissionType.CapturePoints => capturePointsSettings,
            LevelData.MissionType.ZoneControl => zoneControlSettings,
            _ => null,
        };

    public bool IsControllableDriverSeat(ControllableType type) => driverControllableTypes.Contains(type);

    public bool IsControllableGunnerSeat(ControllableType type) => gunnerControllableTypes.Contains(type);

    /// <summary>
    /// The ground below <paramref name="place"/>, or the place itself if there is none within <paramref name="reach"/>
    /// metres.
    /// </summary>
    public Vector3 FindGround(Vector3 place, float reach = 100)
    {
        // The place may be slightly below the surface.
        Vector3 start = place + new Vector3(0, 0.3f, 0);
        return Physics.Ray(start, -Vector3.UnitY, reach, characterControllerCastLayer, false, out Hit ground)
            ? ground.Point
            : place;
    }
}
