namespace Game.AI;

/// <summary>Coordinates bots in the domination mode, where held points give score.</summary>
public sealed class DominationAiManager : PointAiManager
{
    protected override AIConfig.PointHintSettings Settings =>
        AIConfig.Instance.navigationSettings.DominationSettings;
}
