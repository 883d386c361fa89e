using Game.UI2;

namespace Game;

/// <summary>Shows that the reward of a quest can be claimed.</summary>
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
