namespace Game;

/// <summary>One step of a tutorial's script. Which fields count depends on the type.</summary>
public struct Impact()
{
    public enum Type
    {
        ShowMessage,
        ClearMessage,
        ToggleUI,
        RestrictUI,
        RocketLauncher,
        Explode,
        Kill,
        ToggleObject,
        AppMetricaEvent,
        DisableMovement,
        FinishTutorial = 100,
    }

    public enum ToggleUiBehaviour
    {
        ReplaceMaskValues,
        EnableOnlySelected,
        DisableOnlySelected,
    }

    public Type ImpactType = Type.ShowMessage;

    /// <summary>Seconds after the step before.</summary>
    public float Delay = 0;

    /// <summary>The delay goes on while the game waits.</summary>
    public bool IgnoreTimeScale = false;

    public UI2.HUDScreen.HudMessageType HudMessageType = UI2.HUDScreen.HudMessageType.Warning;

    /// <summary>A key of the texts, or the words themselves.</summary>
    public string MessageToShow = "";
    public bool HideOtherMessages = false;

    public HudElement HudElements = HudElement.None;
    public ToggleUiBehaviour ToggleBehaviour = ToggleUiBehaviour.ReplaceMaskValues;

    /// <summary>Every button shown has a finger pointing at it.</summary>
    public bool ShowIndicator = false;

    /// <summary>The only button shown; the game waits until it is pressed.</summary>
    public HudElement RestrictedHud = HudElement.None;

    public CosmeticRocketsLauncher? CosmeticRocketsLauncher = null;
    public SceneObject[] TargetsOverride = [];

    public Explodable? Explodable = null;

    /// <summary>Who gets the credit; nobody stands for the player.</summary>
    public Character? ImpactDealer = null;

    public Health? Health = null;

    public SceneObject? ToggleObject = null;
    public bool ToggleObjectEnable = false;

    public string AppMetricaEvent = "";

    public VehicleController? VehicleController = null;

    /// <summary>Milliseconds.</summary>
    public int DisableMovementDuration = 0;

    public readonly bool NoImpactDealer => !ImpactDealer.Exists();
}
