namespace Game.Tests.Session;

public sealed class AssistTests : QuayTest
{
    [Fact]
    public void Helping_in_a_match_counts_for_the_quest_and_earns_a_badge()
    {
        const int Quest = 12;
        Game.Meta.Account record = Account.Instance.ToRecord();
        record.quests = [new() { id = Quest, period = QuestsPoolData.QuestPeriod.Daily }];
        Account.Instance.Init(record, true);
        for (int i = 0; i < 5; i++)
        {
            // Without the immunity after a respawn.
            _enemy.Health.ReviveKilledZombie();
            Stand(_enemy, 3);
            _enemy.Health.SetValue(Health / 2, new(_owner, null, DamageType.Pistol));
            _enemy.Health.SetValue(-10 * Health, new(_friend, null, DamageType.Pistol));
        }
        BattleManager.Instance.DebugFinishBattle(_owner.GetTeamId());
        RunUntil(() => ClientManager.Instance.State != ClientState.Playing);
        Assert.True(Account.Instance.IsReadyQuest(new(Quest)));
        Assert.Contains(Game.Meta.MatchDoneEvent.LatestMatchResult.patchRewards, badge =>
            badge.patchId.GetName() == "HelpingHand"
        );
    }
}
