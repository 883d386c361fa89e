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

    [Fact]
    public void Everybody_who_has_helped_is_credited()
    {
        Game.Character[] friends =
        [
            .. BattleManager.Instance.Characters.Where(c => c.Object.IsActive && c.IsFriend(_owner)),
        ];
        Stand(_enemy, 3);
        foreach (Game.Character friend in friends)
            _enemy.Health.SetValue(_enemy.Health.GetValue() - 100, new(friend, null, DamageType.Pistol));
        _enemy.Health.SetValue(-10 * Health, new(_owner, null, DamageType.Pistol));
        Assert.Equal(5, friends.Length);
        Assert.All(friends, friend =>
            Assert.Equal(friend == _owner ? 0 : 1, friend.Player!.CurrentStats.Assists)
        );
    }

    [Fact]
    public void Who_hit_too_long_ago_has_not_helped()
    {
        Stand(_enemy, 3);
        _enemy.Health.SetValue(Health / 2, new(_friend, null, DamageType.Pistol));
        Run(GameplayConfig.Instance.assistTimeout + 0.1f);
        _enemy.Health.SetValue(-10 * Health, new(_owner, null, DamageType.Pistol));
        Assert.Equal(0, _friend.Player!.CurrentStats.Assists);
    }

    /// <summary>Mines and gas still hurt after their owner has returned as another hero.</summary>
    [Fact]
    public void Nobody_helps_himself_or_the_same_friend_twice()
    {
        BattleManager.Player self = _owner.Player!;
        Beat(by: _owner);
        Assert.Equal((1, 0), (self.GetNumKillsForServerStats(), self.CurrentStats.Assists));
        Beat(by: _friend);
        Assert.Equal((1, 1), (self.GetNumKillsForServerStats(), self.CurrentStats.Assists));

        void Beat(Game.Character by)
        {
            _enemy.Health.ReviveKilledZombie();
            Stand(_enemy, 3);
            foreach (Game.Character hero in self.avatars)
                _enemy.Health.SetValue(_enemy.Health.GetValue() - 100, new(hero, null, DamageType.Mine));
            _enemy.Health.SetValue(-10 * Health, new(by, null, DamageType.Pistol));
        }
    }
}
