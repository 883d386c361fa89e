namespace Game.AI;

/// <summary>Coordinates bots in the capture-points mode, where points are captured one after another.</summary>
public sealed class CapturePointsAiManager : PointAiManager
{
    protected override AIConfig.PointHintSettings Settings =>
        AIConfig.Instance.navigationSettings.CapturePointsSettings;
}
