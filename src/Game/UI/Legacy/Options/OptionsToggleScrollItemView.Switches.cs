using VSyncMode = Game.GraphicsQualityManager.VSyncMode;

namespace Game.UI;

// Options that toggle a setting of this device.
public sealed partial class OptionsToggleScrollItemView
{
    private readonly record struct Setting(Func<LocalSettings, bool> IsOn, Action<LocalSettings, bool> Set);

    private static readonly Dictionary<Type, Setting> Switches = new()
    {
        [Type.Sound] = new(s => s.IsSoundEnabled, (s, on) => s.IsSoundEnabled = on),
        [Type.Music] = new(s => s.IsMusicEnabled, (s, on) => s.IsMusicEnabled = on),
        [Type.DebugInfo] = new(s => s.ShowDebugInfo, (s, on) => s.ShowDebugInfo = on),
        [Type.DebugSafeArea] = new(s => s.ShowDebugSafeArea, (s, on) => s.ShowDebugSafeArea = on),
        [Type.InGameInterface] = new(s => s.ShowInGameInterface, (s, on) => s.ShowInGameInterface = on),
        [Type.TestMode] = new(s => s.TestMode, (s, on) => s.TestMode = on),
        [Type.ControlsFixedJoystick] = new(s => s.FixedJoystick, (s, on) => s.FixedJoystick = on),
        [Type.Blood] = new(s => s.ShowBlood, (s, on) => s.ShowBlood = on),
        [Type.BulletTrace] = new(s => s.ShowBulletTrace, (s, on) => s.ShowBulletTrace = on),
        [Type.MuzzleFlash] = new(s => s.ShowMuzzleFlash, (s, on) => s.ShowMuzzleFlash = on),
        [Type.GraphicsFPS] = new(
            s => s.VSyncMode == VSyncMode.EveryVBlank,
            (s, on) => s.VSyncMode = on ? VSyncMode.EveryVBlank : VSyncMode.EverySecondVBlank
        ),
        [Type.EnableUIHaptics] = new(
            s => s.Haptics.UiHaptics,
            (s, on) => s.Haptics = s.Haptics with { UiHaptics = on }
        ),
        [Type.EnableWeaponHaptics] = new(
            s => s.Haptics.WeaponHaptics,
            (s, on) => s.Haptics = s.Haptics with { WeaponHaptics = on }
        ),
        [Type.EnableExplosionHaptics] = new(
            s => s.Haptics.ExplosionHaptics,
            (s, on) => s.Haptics = s.Haptics with { ExplosionHaptics = on }
        ),
    };
}
