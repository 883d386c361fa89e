namespace Game;

/// <summary>Settings of the control mode, in which points are captured one after another.</summary>
public sealed class ControlSettings : BaseModeSettings;
