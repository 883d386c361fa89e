namespace Game;

/// <summary>One step of a tutorial script. The type determines which fields are used.</summary>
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

    /// <summary>Seconds after the previous step.</summary>
    public float Delay = 0;

    /// <summary>The delay also runs while the game is paused.</summary>
    public bool IgnoreTimeScale = false;

    public UI2.HUDScreen.HudMessageType HudMessageType = UI2.HUDScreen.HudMessageType.Warning;

    /// <summary>A text key, or the text itself.</summary>
    public string MessageToShow = "";
    public bool HideOtherMessages = false;

    public HudElement HudElements = HudElement.None;
    public ToggleUiBehaviour ToggleBehaviour = ToggleUiBehaviour.ReplaceMaskValues;

    /// <summary>Shows a pointing finger on every visible button.</summary>
    public bool ShowIndicator = false;

    /// <summary>The only visible button; the game is paused until it is pressed.</summary>
    public HudElement RestrictedHud = HudElement.None;

    public CosmeticRocketsLauncher? CosmeticRocketsLauncher = null;
    public SceneObject[] TargetsOverride = [];

    public Explodable? Explodable = null;

    /// <summary>The character that gets the credit; null for the player.</summary>
    public Character? ImpactDealer = null;

    public Health? Health = null;

    public SceneObject? ToggleObject = null;
    public bool ToggleObjectEnable = false;

    public string AppMetricaEvent = "";

    public VehicleController? VehicleController = null;

    /// <summary>In milliseconds.</summary>
    public int DisableMovementDuration = 0;

    public readonly bool NoImpactDealer => !ImpactDealer.Exists();
}
