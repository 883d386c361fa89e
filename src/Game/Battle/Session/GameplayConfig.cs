namespace Game;

/// <summary>The tunable rules of the battle.</summary>
public sealed class GameplayConfig : ConfigSingleton<GameplayConfig>
{
    /// <summary>What projectiles meet.</summary>
    public LayerMask projectileWeaponRaycastLayer;

    /// <summary>On a client, layers outside it stop meeting each other.</summary>
    public LayerMask clientPhysicsLayers;

    /// <summary>What characters walk on and against.</summary>
    public LayerMask characterControllerCastLayer = LayerMask.All;

    /// <summary>Where characters themselves are, for whoever looks for those around.</summary>
    public LayerMask characterLayers = LayerMask.All;

    /// <summary>A preset rests that much longer with each death.</summary>
    public int NumRespawnSecondsToAddOnDeath = 5;
    public int NumSecondsToTriggerAfkWarning = 20;
    public int NumSecondsToDisconnectAfterAfkWarning = 15;
    public int MaxTeamScore = 1000;

    /// <summary>Metres from which a kill counts as a long shot.</summary>
    public float sniperKillRange = 15;

    /// <summary>Seconds for which damage counts as an assist.</summary>
    public float assistTimeout = 3;

    /// <summary>Seconds after a return in which nothing hurts.</summary>
    public float respawnImmunityTime = 3;

    /// <summary>Share of the damage by share of the radius.</summary>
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

    /// <summary>What a pushed body passes on to whom it hits.</summary>
    public DamageType[] TransmittedDamageTypes = [];
    public int minimalHeroBuffedCooldown = 5;

    [Authored]
    private float _cameraStickSensitivity = 0.04f;

    // How a vehicle follows the stick.
    public float controllableDirectionMaxSpeed = 10000;
    public float controllableDirectionSmoothTime = 0.05f;
    public float controllableDirectionMaxDelta = 45;
    public float controllableTurnSpeed = 100;

    public ControllableType[] driverControllableTypes = [];
    public ControllableType[] gunnerControllableTypes = [];

    /// <summary>Frames a second below which nobody is asked to rate the game.</summary>
    public int MinAverageFps;

    /// <summary>Degrees of turn for a way of the stick. A desktop's screen tells no size to scale it by.</summary>
    public float CameraStickSensitivity => _cameraStickSensitivity * LocalSettings.Instance.Sensitivity;

    /// <summary>None for the tutorial.</summary>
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
}
