using Game.UI2;

namespace Game;

/// <summary>The reward of a quest waits.</summary>
public sealed class MissionAlertAction : AlertAction
{
    public override void UpdateNotification() =>
        Toggle(
            Account
                .Instance.GetQuestGroups()
                .Exists(group =>
                    group.quests.Exists(quest => quest.ready)
                    || group.premiumQuests.Exists(quest => quest.ready)
                )
        );
}
