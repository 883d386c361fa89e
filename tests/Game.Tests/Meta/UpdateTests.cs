using Engine;
using Period = Game.QuestsPoolData.QuestPeriod;

namespace Game.Tests.Meta;

/// <summary>
/// An update changes the content between two starts. Players keep what they have, and what is new reaches them.
/// </summary>
public sealed class UpdateTests : GameTest
{
    private static Account Account => Game.Account.Instance;

    private static void FinishTutorialQuests(int count)
    {
        for (; count > 0 && Account.GetQuestsByType(Period.Tutorial) is [var quest, ..]; count--)
        {
            Change(record => record.quests.Single(own => own.id == quest.id.value).ready = true);
            Account.ClaimQuestReward(quest.id, null, null);
        }
    }

    [Fact]
    public void A_new_weapon_of_a_hero_reaches_the_team()
    {
        HeroId hero = Account.GetPresetHero(0);
        WeaponId other = Account.GetPresetPrimaryWeapon(1);
        Restart();
        GameDataConfig.Instance.GetHero(hero)!.firstWeapon = other;
        Assert.Equal((hero, other), (Account.GetPresetHero(0), Account.GetPresetPrimaryWeapon(0)));
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(3, 0)]
    public void A_new_quest_in_the_tutorial_holds_nobody_up(int before, int after)
    {
        FinishTutorialQuests(before);
        Restart();
        QuestsPoolData pool = QuestsConfig.Instance.questsPools.Single(pool =>
            pool.type == QuestsPoolData.Type.Tutorial
        );
        pool.quests = [.. pool.quests, new() { id = new(4) }];
        FinishTutorialQuests(after);
        Assert.Empty(Account.GetQuestsByType(Period.Tutorial));
        Assert.NotEmpty(Account.GetQuestsByType(Period.Daily));
        Assert.True(Account.IsMetaTutorialFinished);
    }

    [Fact]
    public void The_tutorial_ends_without_a_quest_that_is_gone()
    {
        FinishTutorialQuests(2);
        QuestId last = Account.GetQuestsByType(Period.Tutorial).Single().id;
        Restart();
        foreach (QuestsPoolData pool in QuestsConfig.Instance.questsPools)
            pool.quests = Array.FindAll(pool.quests, quest => quest.id != last);
        Assert.NotEmpty(Account.GetQuestsByType(Period.Daily));
        Assert.True(Account.IsMetaTutorialFinished);
    }

    [Fact]
    public void A_quest_that_is_gone_ends_with_its_day()
    {
        FinishTutorialQuests(3);
        QuestId gone = Account.GetQuestsByType(Period.Daily)[0].id;
        Change(record => record.quests.Single(quest => quest.id == gone.value).ready = true);
        Restart();
        foreach (QuestsPoolData pool in QuestsConfig.Instance.questsPools)
            pool.quests = Array.FindAll(pool.quests, quest => quest.id != gone);
        // An older version doesn't take the quests of a newer one away.
        Assert.True(Account.IsReadyQuest(gone));
        Change(record =>
            record.questGroups.Single(group => group.period == Period.Daily).finishTimestamp = default
        );
        Account.UpdateQuests(null, null);
        Assert.Equal(3, Account.GetQuestGroupInfo(Period.Daily)!.quests.Count);
        Assert.Null(Account.GetQuest(gone));
    }

    /// <summary>Bronze I with one of three stars, and 20 points of the 30 to the next one.</summary>
    [Theory]
    [InlineData("season", 20)]
    [InlineData("lower league", 20)]
    [InlineData("own league dearer", 20)]
    [InlineData("own league cheaper", 9)]
    [InlineData("record of points only", 20)]
    public void Players_keep_their_league_and_its_stars(string change, int points)
    {
        Change(record => record.leagueStarPoints = 230);
        Account.Save();
        if (change == "record of points only")
        {
            string office = Prefs.GetString("OfflineOffice0.994");
            int start = office.IndexOf(",\"subLeague\"", StringComparison.Ordinal),
                end = office.IndexOf(",\"season\"", StringComparison.Ordinal);
            Prefs.Set("OfflineOffice0.994", office.Remove(start, end - start));
            Prefs.Save();
        }
        Restart();
        LeagueData[] leagues = LeagueConfig.Instance.leagues;
        foreach (SubLeagueData part in leagues[0].SubLeagues)
            part.numPointsForStar = 20;
        foreach (SubLeagueData part in leagues[1].SubLeagues)
            part.numPointsForStar =
                change == "own league dearer" ? 300
                : change == "own league cheaper" ? 10
                : 30;
        if (change == "season")
            LeagueSeasonConfig.Instance.seasons = LeagueSeasonConfig.Instance.seasons[1..];
        else
            leagues[0].SubLeagues[0].numPointsForStar = 50;
        Account.UpdateQuests(null, null);
        LeagueConfig.LeagueStateData place = LeagueConfig.Instance.GetLastSubLeagueState()!;
        Assert.Equal(
            (leagues[1].SubLeagues[0].id, 1, points),
            (
                Account.CurrentSubLeague,
                place.numStarsInSubLeague,
                Account.LeagueStarPoints - place.starPointsFrom
            )
        );
    }

    [Fact]
    public void A_new_league_that_the_player_has_passed_pays()
    {
        Change(record => record.leagueStarPoints = 60);
        SubLeagueData[] parts = LeagueConfig.Instance.leagues[0].SubLeagues;
        SubLeagueId next = parts[1].id;
        Restart();
        LeagueConfig.Instance.leagues[0].SubLeagues =
        [
            LeagueConfig.Instance.leagues[5].SubLeagues[2],
            .. LeagueConfig.Instance.leagues[0].SubLeagues,
        ];
        LeagueConfig.Instance.leagues = LeagueConfig.Instance.leagues[..5];
        Assert.Equal(next, Account.CurrentSubLeague);
        int got = 0;
        Account.ClaimSubLeagueReachedReward(
            LeagueConfig.Instance.leagues[0].SubLeagues[0].id,
            rewards => got = rewards.Length,
            null
        );
        Assert.NotEqual(0, got);
    }

    /// <param name="matches">With the second match the shop notices that everything was bought.</param>
    [Theory]
    [InlineData(0, "other offer")]
    [InlineData(0, "other item")]
    [InlineData(2, "other offer")]
    [InlineData(2, "other item")]
    [InlineData(2, "further offer")]
    public void A_new_sale_is_for_those_who_have_bought_the_last_one(int matches, string change)
    {
        ShopItem first = GetSale();
        Change(record => record.kits = [new() { id = first.currentKit!.id.value, wasPurchased = true }]);
        ShopManager.Instance.OnItemPurchased(first);
        for (int i = 0; i < matches; i++)
        {
            Change(record => record.matchesCount++);
            Assert.True(GetSale().showAlreadyPurchasedOverlay);
        }
        ShopManager.Instance.SaveShopDataChanges(null, null);
        Restart();
        ShopConfig.ShopItemOfferSlot slot = ShopConfig.Instance.saleOffers[0];
        ShopOfferConfig.Item next = ShopOfferConfig.Instance.offers[1];
        if (change == "other item")
            ShopOfferConfig.Instance.GetItem(slot.offers[0].offerId.value)!.offerItems = next.offerItems;
        else
            slot.offers = [.. change == "further offer" ? slot.offers : [], new() { offerId = next.id }];
        ShopItem sale = GetSale();
        Assert.Equal((next.offerItems[0].id, false), (sale.currentKit!.id, sale.showAlreadyPurchasedOverlay));

        static ShopItem GetSale()
        {
            ShopManager.Instance.UpdateData();
            ShopManager.GetItemsOfCategory(EShopCategory.Sale, out List<ShopItem> cards);
            return cards.Single();
        }
    }

    [Fact]
    public void The_road_gives_what_its_cards_promise_in_any_order()
    {
        Change(record => record.experience = PlayerProgressionConfig.Instance.GetExperience(5));
        PlayerProgressionConfig.LevelupRangeRewardData[] cards = PlayerProgressionConfig
            .Instance
            .LevelupReward
            .rewardRanges;
        (cards[1], cards[3]) = (cards[3], cards[1]);
        KitItemsListId promised = cards[1].kitItemsListId;
        HeroId got = default;
        Account.ClaimLevelupReward((ushort)cards[1].minLevel, rewards => got = rewards[0].heroId, null);
        Assert.Equal(KitsConfig.Instance.GetKitItemsListData(promised)!.items[0].heroId, got);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Equipment_can_be_taken_off_piece_by_piece(bool isRemoved)
    {
        EquipItemData[] worn =
        [
            .. EquipConfig.Instance.items.Where(item => item.minHeroLevel <= 1).DistinctBy(item => item.type),
        ];
        HeroId hero = Account.Presets[0].heroId;
        Change(record =>
            record.equipItems = [
                .. worn.Select(item => new Game.Meta.Account.EquipItem { id = item.id.value, count = 1 }),
            ]
        );
        Account.ChangeHeroEquipItems(hero, worn[0].id, worn[1].id, default, default, null, null);
        Restart();
        if (isRemoved)
            EquipConfig.Instance.items = Array.FindAll(EquipConfig.Instance.items, item =>
                item.id != worn[0].id
            );
        foreach (EquipItemData item in EquipConfig.Instance.items)
            item.minHeroLevel = 9;
        Account.ChangeHeroEquipItems(hero, worn[0].id, default, default, default, null, null);
        Assert.Equal(isRemoved ? [] : [worn[0].id], Account.GetHeroEquippedItems(hero));
        Assert.Equal(isRemoved ? worn.Length : worn.Length - 1, Account.EquipItems.Sum(item => item.count));
    }
}
