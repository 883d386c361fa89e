namespace Game.AI;

/// <summary>Coordinates the fight for points that are taken one after the other.</summary>
public sealed class CapturePointsAiManager : PointAiManager
{
    protected override AIConfig.PointHintSettings Settings =>
        AIConfig.Instance.navigationSettings.CapturePointsSettings;
}
