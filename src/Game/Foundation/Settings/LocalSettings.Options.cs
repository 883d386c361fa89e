namespace Game;

// Setting an option saves it immediately and raises its event.
public sealed partial class LocalSettings
{
    public bool IsSoundEnabled
    {
        get => _record._isSoundEnabled;
        set => Switch(ref _record._isSoundEnabled, value);
    }

    public bool IsMusicEnabled
    {
        get => _record._isMusicEnabled;
        set => Switch(ref _record._isMusicEnabled, value);
    }

    public bool ShowDebugInfo
    {
        get => _record._showDebugInfo;
        set => Store(ref _record._showDebugInfo, value);
    }

    public bool ShowDebugSafeArea
    {
        get => _record._showDebugSafeArea;
        set => Store(ref _record._showDebugSafeArea, value);
    }

    public bool ShowBlood
    {
        get => _record._showBlood;
        set => Store(ref _record._showBlood, value);
    }

    public bool ShowBulletTrace
    {
        get => _record._showBullets;
        set => Store(ref _record._showBullets, value);
    }

    public bool ShowMuzzleFlash
    {
        get => _record._showMuzzleFlash;
        set => Store(ref _record._showMuzzleFlash, value);
    }

    public bool ShowInGameInterface
    {
        get => _record._showInGameInterface;
        set => Store(ref _record._showInGameInterface, value);
    }

    public bool IsSocialAuthBlocked
    {
        get => _record._isSocialAuthBlocked;
        set => Store(ref _record._isSocialAuthBlocked, value);
    }

    public bool FixedJoystick
    {
        get => _record._fixedJoystick;
        set => Store(ref _record._fixedJoystick, value);
    }

    public float MusicVolume
    {
        get => _record._musicVolume;
        set => Store(ref _record._musicVolume, value);
    }

    public float SoundVolume
    {
        get => _record._soundVolume;
        set => Store(ref _record._soundVolume, value);
    }

    public VehicleMode VehicleControlMode
    {
        get => _record._vehicleControlMode;
        set => Store(ref _record._vehicleControlMode, value);
    }

    public Vector2 AlternativeCarControlsPosition
    {
        get => _record._alternativeCarControlsPosition;
        set => Store(ref _record._alternativeCarControlsPosition, value);
    }

    public GraphicsQualityManager.Preset GraphicsQuality
    {
        get => _record._graphicsQuality;
        set => Store(ref _record._graphicsQuality, value);
    }

    public GraphicsQualityManager.VSyncMode VSyncMode
    {
        get => _record._vsyncMode;
        set => Store(ref _record._vsyncMode, value);
    }

    public UILayoutData UiLayoutData
    {
        get => _record._uiLayoutData;
        set => Store(ref _record._uiLayoutData, value);
    }

    /// <summary>Only available offline.</summary>
    public bool TestMode
    {
        get => _record._testMode && LaunchParams.Offline;
        set => Store(ref _record._testMode, value);
    }

    public HapticSettings Haptics
    {
        get => _record._hapticSettings;
        set => Store(ref _record._hapticSettings, value);
    }

    public TextsManager.Language Language
    {
        get => _record._language;
        set
        {
            _record._language = value;
            TextsManager.SetLanguage(value);
            Update();
        }
    }

    public float Sensitivity
    {
        get => _record._sensitivity;
        set => Store(ref _record._sensitivity, Math.Clamp(value, SENSITIVITY_MIN, SENSITIVITY_MAX));
    }

    public bool DefaultVehicleControls => VehicleControlMode == VehicleMode.Default;
    public bool OneStickVehicleControls => VehicleControlMode == VehicleMode.OneStick;
    public bool AlternativeCarControls => false;

    /// <summary>Not saved, like the next property.</summary>
    public bool IsSpectator { get; set; }

    /// <summary>Hero preset that was last selected.</summary>
    public int ActivePreset { get; set; }

    public bool IsTutorialPassed
    {
        get => Prefs.Has(PREF_TUTORIAL_PASSED);
        set
        {
            if (value)
                Prefs.Set(PREF_TUTORIAL_PASSED, 1);
            else
                Prefs.Delete(PREF_TUTORIAL_PASSED);
            Prefs.Save();
        }
    }

    public string LastShownChangelog
    {
        get => Prefs.GetString(PREF_LAST_SHOWN_CHANGELOG, "0.0");
        set
        {
            Prefs.Set(PREF_LAST_SHOWN_CHANGELOG, value);
            Prefs.Save();
        }
    }

    private void Switch(ref bool field, bool value)
    {
        field = value;
        AudioManager.Instance.UpdateAudio(AudioConfig.Instance.audioTransitionTime);
        Update();
    }
}
