/*
 * Checks what the debugging tools put out: the JSON of a simulated quest event, the JSON of a kit
 * reward list, the HTML report on opened chests and the search for kit lists that contain
 * themselves. The JSON tests compare whole strings, so field names, their order and the spelling
 * of enum values are all fixed by them. The last test edits the shared kit configuration and puts
 * it back when it ends.
 */
using System.Text.Json;
using Game.UI2;

namespace Game.Tests;

public class ConsoleTests : GameTest
{
    [Fact]
    public void Simulated_events_look_like_those_of_a_battle()
    {
        string json = MainMenuDebugButtons.WriteQuestEvent(
            new BattleHistory.AbilityUsed("me", TeamId.GANG, 51, 1, 2)
        );
        Assert.Equal(
            """{"type":"ability_used","time":0,"target_id":"me","target_team_id":"gang","target_hero_id":51,"target_hero_class":1,"ability_id":2}""",
            json
        );
    }

    [Fact]
    public void Rewards_are_written_by_their_type()
    {
        // No weight and no list type are set here, yet the expected text has weight 1 and type
        // "dependent", so defaults are exported too. The hero and the value range are written for
        // the shards but left out for no_item.
        KitItemsListData list = new()
        {
            id = new(7),
            resultCount = 2,
            items =
            [
                new() { type = KitRewardType.NoItem },
                new()
                {
                    type = KitRewardType.HeroShards,
                    heroId = new(59),
                    minValue = 1,
                    maxValue = 3,
                },
            ],
        };
        Assert.Equal(
            """{"id":7,"type":"dependent","result_count":2,"items":[{"type":"no_item","weight":1},{"type":"hero_shards","weight":1,"hero_id":59,"min_value":1,"max_value":3}]}""",
            JsonSerializer.Serialize(DataExportShared.ExportKitItemListToJson(list))
        );
        Assert.Equal("none", DataExportShared.ToUnderscoreCase("NONE"));
    }

    [Fact]
    public void A_report_of_chests_counts_by_kind_and_shows_names_as_text()
    {
        ExpectError("[CHESTS TEST END]");
        DebugChests chests = new();
        KitItemsListData.Reward shards = new()
        {
            type = KitRewardType.HeroShards,
            heroId = GameDataConfig.Instance.heroes[0].id,
            value = 5,
        };
        // One chest gives two rewards for the same hero, so the report must show 1 chest, a count
        // of 2 and a value of 5 + 7 = 12.
        chests.ChestGetReward(ItemRarity.Epic, [shards, shards with { value = 7 }]);
        chests.ChestsFinish();
        string page = File.ReadAllText(DebugChests.ReportPath);
        Assert.Contains("Chests 1", page);
        Assert.Contains("Count: 2", page);
        Assert.Contains("Value: 12", page);
        Assert.Contains("&lt;b&gt;", new HtmlCreator().AddTableBodyField("<b>").GetHtmlText());
    }

    [Fact]
    public void A_kit_list_that_holds_itself_is_told_from_a_large_one()
    {
        ExpectError("RECURSION DETECTED");
        // These lists belong to the configuration that other tests read as well. The old arrays
        // can simply be kept by reference, because Fill assigns a new array and leaves the old one
        // unchanged.
        KitItemsListData[] lists = KitsConfig.Instance.kitItemsLists;
        (KitItemsListData list, int resultCount, KitItemsListData.Item[] items)[] shipped = lists[..3]
            .Select(list => (list, list.resultCount, list.items))
            .ToArray();
        try
        {
            Fill(lists[0], 1, null);
            // 600 rolls of a list that yields 1 reward give 600. A large number alone must not be
            // reported as recursion, whereas lists[2] names itself as its item.
            Fill(lists[1], 600, lists[0]);
            Fill(lists[2], 1, lists[2]);
            Assert.Equal(
                600,
                KitDebugInspector.GetEstimatedMaxRewardCount(lists[1].id, out bool isRecursion)
            );
            Assert.False(isRecursion);
            KitDebugInspector.GetEstimatedMaxRewardCount(lists[2].id, out isRecursion);
            Assert.True(isRecursion);
            // Building the tree must also come to an end for the list that holds itself.
            Assert.NotNull(KitDebugInspector.MakeKitListItemTree(lists[2].id));
        }
        finally
        {
            foreach ((KitItemsListData list, int count, KitItemsListData.Item[] items) in shipped)
                (list.resultCount, list.items) = (count, items);
        }

        static void Fill(KitItemsListData list, int count, KitItemsListData? nested)
        {
            list.resultCount = count;
            list.items =
            [
                new()
                {
                    type = nested == null ? KitRewardType.SoftCurrency : KitRewardType.ItemsList,
                    itemsList = nested?.id ?? default,
                },
            ];
        }
    }
}
