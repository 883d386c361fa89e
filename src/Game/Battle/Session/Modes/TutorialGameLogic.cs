using Game.AI;

namespace Game;

/// <summary>The rules of the scripted first battle.</summary>
[Pending("ends when the script is through or the player dies")]
public sealed class TutorialGameLogic : AbstractGameLogic
{
    public TutorialState State { get; set; } = TutorialState.Start;

    [Pending("begins the script")]
    public void Init() { }

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.Tutorial;

    public override TeamId GetWinner(List<BattleManager.Player> players) => TeamId.NONE;

    public override int GetRemainingTime() => 0;

    public override void UpdateAIObjective(AIContext context) { }
}
