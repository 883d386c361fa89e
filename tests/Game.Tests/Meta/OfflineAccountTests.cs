using Engine;

namespace Game.Tests.Meta;

public class OfflineAccountTests : GameTest
{
    private static HeroId Hero(string name) => new(AbstractEnum.GetElementValueByName<HeroIdEnum>(name));

    private static Account Account => Game.Account.Instance;

    [Fact]
    public void A_new_player_has_what_is_free_and_finds_everything_again()
    {
        Assert.Equal("Commander", Account.Name);
        Assert.Equal((500, 50, 1), (Account.SoftCurrency, Account.HardCurrency, Account.AccountLevel));
        Assert.Equal(3, Account.Presets.Count);
        Assert.All(Account.Presets, preset => Assert.Equal(1, Account.GetHeroLevel(preset.heroId)));
        Assert.All(Account.Presets, preset =>
            Assert.Equal(1, Account.GetWeaponLevel(preset.primaryWeaponId))
        );
        Assert.False(Account.IsHeroUnlocked(Hero("Brennick")));

        WeaponId weapon = Account.Presets[0].primaryWeaponId;
        Account.BuyWeapon(weapon, default, PriceType.Soft, 1, 0, null, null);
        Account.UnlockHero(Hero("Mira"), 4, 150, null, null);
        Account.ChangeName("A name much too long", null, null);
        Account.UpdatePresets(2, Account.Presets, null, null);
        Assert.Equal(400, Account.SoftCurrency);
        Assert.True(Account.WasWeaponUpgraded(weapon));
        Assert.False(Account.WasWeaponUpgraded(weapon));
        int quests = Account.GetQuestIds().Count;

        Restart();
        Assert.Equal((400, "A name much t"), (Account.SoftCurrency, Account.Name));
        Assert.Equal((2, 2), (Account.GetWeaponLevel(weapon), Account.GetHeroLevel(Hero("Mira"))));
        Assert.Equal((2, 2), (Account.ActivePreset, LocalSettings.Instance.ActivePreset));
        Assert.Equal(quests, Account.GetQuestIds().Count);
        Assert.Equal(2, ClientManager.Instance.GetPreset(0).primaryWeapon.level);
    }

    [Fact]
    public void A_damaged_account_is_kept_aside()
    {
        _ = Account;
        Prefs.Set(Game.Account.PREF_KEY, "{ \"_softCurrency\": 7");
        Prefs.Save();
        Restart();
        Assert.Equal(500, Account.SoftCurrency);
        Assert.Equal("{ \"_softCurrency\": 7", Prefs.GetString(Game.Account.PREF_KEY + ".damaged"));
    }

    [Fact]
    public void The_stored_record_keeps_its_form()
    {
        Account.Save();
        string text = Prefs.GetString("OfflineAccount0.994");
        Assert.StartsWith("{\"_premiumExpirationTicks\":0,\"_playerId\":\"", text);
        Assert.Contains("\"_avatar\":{\"value\":1}", text);
        Assert.Contains("\"_medalDemoSlot1\":{\"id\":{\"value\":0},\"grade\":{\"value\":0}", text);
        Assert.DoesNotContain("wasUpgraded", text);
    }

    [Fact]
    public void The_shop_stays_still_while_its_offers_last()
    {
        Account.UpdateAccountByTimer(Game.Meta.AccountTimerType.Shop, null, null);
        ShopManager.Instance.UpdateData();
        Assert.False(ShopManager.Instance.ShouldUpdateShopByTimeout());
    }

    [Fact]
    public void Chests_are_paid_opened_and_counted()
    {
        KitData chest = KitsConfig.Instance.kits[0];
        List<KitItemsListData.Reward> got = [];
        Account.BuyKitForVirtual(chest.id, chest.type, chest.basePrice, got.AddRange, null);
        Assert.Equal(2, got.Count);
        Assert.Equal(
            250 + got.Where(reward => reward.type == KitRewardType.SoftCurrency).Sum(reward => reward.value),
            Account.SoftCurrency
        );
        foreach (var shards in got.Where(reward => reward.type == KitRewardType.HeroShards))
            Assert.True(Account.GetHeroShards(shards.heroId) >= shards.value);

        // The first quests ask for it.
        Assert.True(Account.HasReadyQuests(QuestsPoolData.QuestPeriod.Tutorial));
        QuestId ready = Account.GetQuestIds().Find(Account.IsReadyQuest);
        long before = Account.SoftCurrency;
        Account.ClaimQuestReward(ready, null, null);
        Assert.Equal(before + 200, Account.SoftCurrency);

        bool isRefused = false;
        Account.BuyKitForVirtual(new(5), KitData.Type.Hard, 400, null, _ => isRefused = true);
        Assert.True(isRefused);
        Assert.Equal(50, Account.HardCurrency);
    }

    [Fact]
    public void A_match_pays_and_raises_the_level()
    {
        int changes = 0;
        Game.Account.OnChanged += () => changes++;
        ClientManager session = ClientManager.Instance;
        session.EnterOfflineMatch(LevelsConfig.Instance.levels[0].id, TeamId.GANG, false);
        RunUntil(() => session.State == ClientState.Playing);
        BattleManager.Instance.DebugFinishBattle(TeamId.GANG);
        RunUntil(() => session.State != ClientState.Playing);

        Assert.True(changes > 0);
        Assert.InRange(Account.SoftCurrency, 560, 640);
        Assert.InRange(Account.Experience, 50, 100);
        Assert.Equal((2, 1, 1), (Account.AccountLevel, Account.WinsCount, Account.WinStreak));
        Assert.Equal(15, Account.LeagueStarPoints);
        Assert.Equal(25, Account.Rating);
        Assert.Equal(10, Game.Meta.MatchDoneEvent.LatestMatchResult.players.Length);

        bool isPaid = false;
        Account.ClaimLevelupReward(2, rewards => isPaid = rewards.Length == 1, null);
        Assert.True(isPaid);
        Account.ClaimLevelupReward(2, _ => Assert.Fail("twice"), null);

        Restart();
        Assert.Equal((15, 25), (Account.LeagueStarPoints, Account.Rating));
    }

    private static void RunUntil(Func<bool> done)
    {
        for (int frame = 0; !done(); frame++)
        {
            Assert.True(frame < 400, "took too long");
            App.Frame(0.03f);
        }
    }
}
