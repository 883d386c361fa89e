namespace Game;

/// <summary>Settings of the capture-points mode.</summary>
public sealed class CapturePointsSettings : BaseModeSettings;
