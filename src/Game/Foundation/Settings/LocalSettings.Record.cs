namespace Game;

public sealed partial class LocalSettings
{
    /// <summary>The serialized settings; field names are part of the format.</summary>
    private sealed class Record
    {
        public bool _isSoundEnabled = true;
        public bool _isMusicEnabled = true;
        public float _musicVolume = 0.7f;
        public float _soundVolume = 0.7f;
        public bool _testMode;
        public bool _showDebugInfo;
        public bool _showDebugSafeArea;
        public bool _showBlood = true;
        public bool _showBullets = true;
        public bool _showMuzzleFlash = true;
        public bool _showInGameInterface = true;
        public HapticSettings _hapticSettings;
        public TextsManager.Language _language = TextsManager.Language.None;
        public bool _isSocialAuthBlocked;
        public float _sensitivity = DEFAULT_SENSITIVITY;
        public UILayoutData _uiLayoutData;
        public bool _fixedJoystick;
        public VehicleMode _vehicleControlMode;
        public Vector2 _alternativeCarControlsPosition;
        public GraphicsQualityManager.Preset _graphicsQuality = GraphicsQualityManager.Preset.None;
        public GraphicsQualityManager.VSyncMode _vsyncMode = GraphicsQualityManager
            .VSyncMode
            .EverySecondVBlank;
    }

    public struct HapticSettings
    {
        public bool WeaponHaptics;
        public bool UiHaptics;
        public bool ExplosionHaptics;

        public readonly bool HapticsEnabled => WeaponHaptics || UiHaptics || ExplosionHaptics;
    }

    /// <summary>Positions of the battle controls, as arranged by the player.</summary>
    public struct UILayoutData
    {
        public bool isCustom;
        public Vector3 abilitiesButton;
        public Vector3 secondAbilitiesButton;
        public Vector3 contextButtonPosition;
        public Vector3 extraContextButtonPosition;
        public Vector3 crounchButtonPosition;
        public Vector3 dashButtonPosition;
        public Vector3 switchWeaponButtonPosition;
        public Vector3 reloadButtonPosition;
        public Vector3 joystickPosition;
        public Vector3 controllableAbilityButtonPosition;
        public Vector3 emojiButtonPosition;
    }
}
