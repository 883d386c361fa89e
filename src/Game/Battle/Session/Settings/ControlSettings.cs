namespace Game;

/// <summary>One point after another.</summary>
public sealed class ControlSettings : BaseModeSettings;
