namespace Game.AI;

/// <summary>Coordinates the fight for points that pay whoever holds them.</summary>
public sealed class DominationAiManager : PointAiManager
{
    protected override AIConfig.PointHintSettings Settings =>
        AIConfig.Instance.navigationSettings.DominationSettings;
}
