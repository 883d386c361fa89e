namespace Game;

/// <summary>Vibration patterns for game events.</summary>
public sealed class HapticsConfig : ConfigSingleton<HapticsConfig>
{
    public enum ActionButtons
    {
        None,
        ActionButton,
        ContextButton,
        CrouchButton,
        DashButton,
        SwitchButton,
        ReloadButton,
    }

    public sealed class HapticExposionSettings
    {
        /// <summary>Fraction of the maximum distance up to which this vibration is used.</summary>
        public float distanceRatio;
        public HapticEffect effect = HapticEffect.None;
    }

    public sealed class HapticsUiElement
    {
        public ActionButtons button;
        public HapticEffect effect = HapticEffect.None;
    }

    [Authored]
    private float _maxDistance;

    [Authored]
    private HapticExposionSettings _minRange = new();

    [Authored]
    private HapticExposionSettings _midRange = new();

    [Authored]
    private HapticExposionSettings _maxRange = new();

    public HapticsUiElement[] actionButtons = [];

    public void PlayUIHapticEffect(int buttonType)
    {
        if (!LocalSettings.Instance.Haptics.UiHaptics)
            return;
        if (Array.Find(actionButtons, element => (int)element.button == buttonType) is { } found)
            Play(found.effect);
    }

    public void PlayWeaponHapticEffect(HapticEffect effect)
    {
        if (LocalSettings.Instance.Haptics.WeaponHaptics)
            Play(effect);
    }

    public void PlayExplosionHapticEffect(Vector3 position)
    {
        if (!LocalSettings.Instance.Haptics.ExplosionHaptics)
            return;
        if (BattleManager.Instance.OrNull()?.LocalCharacter.OrNull() is not { } character)
            return;
        float distance = Vector3.Distance(character.Object.Position, position);
        if (distance <= _maxDistance)
            Play(GetExplosionEffect(distance / _maxDistance));
    }

    internal HapticEffect GetExplosionEffect(float ratio) =>
        ratio <= _minRange.distanceRatio ? _minRange.effect
        : ratio <= _midRange.distanceRatio ? _midRange.effect
        : _maxRange.effect;

    private static void Play(HapticEffect effect)
    {
        if (effect >= HapticEffect.Selection)
            App.Device.Vibrate(effect == HapticEffect.HeavyImpact ? 40 : 20);
    }
}
