namespace Game;

/// <summary>Several points at once.</summary>
public sealed class CapturePointsSettings : BaseModeSettings;
