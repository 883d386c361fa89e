/*
 * Builds fake battle events and sends them to the server as debug commands, to advance quests
 * without playing. MetaQuestsDebugger draws the buttons; a click runs the button's delegate and
 * appends its text to "quest_event_". Some events are short plain strings, while the others are
 * BattleHistory records that WriteQuestEvent turns into JSON and QuestEventData then compresses
 * and encodes as Base64. The QuestEvent_ helpers fill the records with the local player's id and
 * fixed values for whatever the buttons don't vary.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using MetaDebug;
using QuestState = Game.TutorialConfig.QuestState;

namespace Game.UI2;

// Sends simulated battle events that count towards quests.
public sealed partial class MainMenuDebugButtons
{
    /// <summary>
    /// Reused for each event, since System.Text.Json caches type metadata in the options object.
    /// The converter changes only how TeamId is written.
    /// </summary>
    private static readonly JsonSerializerOptions EventOptions = new()
    {
        Converters = { new TeamInLowercase() },
    };

    /// <summary>
    /// Shared by the four group headers and the event buttons under them, which therefore form one
    /// continuous grid.
    /// </summary>
    private readonly ActionButtonsContext questDebugButtonsCtx = new();
    /// <summary>
    /// This flag and the three below hold which event groups are unfolded. FoldingActionButtons
    /// gets them by reference, and they start folded.
    /// </summary>
    private bool drawQuestKills;
    private bool drawQuestGameModeEvents;
    private bool drawQuestWinLoseEvents;
    private bool drawQuestAbilityEvents;
    private string questIdToGive = "";

    private void MetaQuestsDebugger(LinePrinter printer)
    {
        Account account = Account.Instance;
        // Passing this pool is what the "Tutorial quests passed" line checks, through the state
        // RewardTaken.
        QuestPoolId locker = TutorialConfig.Instance.UnlockRegularQuestsAfterPool;
        printer.Print($"Should update quests by timer: {account.ShouldUpdateQuests()}");
        printer.Print($"Is There Quests To Do: {account.AreThereQuestsToDo}");
        printer.Print($"Time left to update quests: {FormatTime(account.GetMinimumQuestUpdateTimeLeft())}");
        printer.Print(
            $"Tutorial quests passed: {account.CheckQuestPoolStateForQuestsUpdate(locker, QuestState.RewardTaken)}"
        );
        printer.Print("");
        if (printer.TextBoxAndButton("Give Quest", "Quest Id:", ref questIdToGive, 0.5f))
            ExecDebugCmd("give_quest_" + questIdToGive);
        if (printer.HalfButton1("Show list of quests"))
            metaDebugMode = EMetaDebugMode.Quests;
        if (printer.HalfButton2("Tutorial Quest Debug"))
            metaDebugMode = EMetaDebugMode.TutorialQuests;
        printer.Print("");
        printer.Print("Quest Events:");
        ActionButtonsContext row = questDebugButtonsCtx;
        printer.StartToggleButtons(row, 4);
        printer.FoldingActionButtons("Win/Lose", ref drawQuestWinLoseEvents, row);
        printer.FoldingActionButtons("Kills", ref drawQuestKills, row);
        printer.FoldingActionButtons("Abilities", ref drawQuestAbilityEvents, row);
        printer.FoldingActionButtons("Mode Events", ref drawQuestGameModeEvents, row);
        if (drawQuestWinLoseEvents)
        {
            // In the plain form the first number is the map and the last is 1 for a win and 0 for
            // a loss, so "win_50_0" is a loss on map 50.
            Event("Win, map 50 (NY)", () => "win_50_1");
            Event("Lose, map 50 (NY)", () => "win_50_0");
            Event("Win, map 1 (Depot)", () => "win_1_1");
            Event("'Complete' incomplete periods", () => "test_complete_periods");
            Event("'Complete' Daily Quests", () => "complete_period");
            Event($"Enter Battle w/ {new HeroId(57).GetName()}", () => QuestEvent_EnterBattle(57, 0, 0));
        }
        if (drawQuestAbilityEvents)
        {
            Event("Use Ability", () => QuestEvent_UseAbility(51, 1));
            Event("Use Ability (char 3)", () => QuestEvent_UseAbility(3, 1));
        }
        if (drawQuestKills)
        {
            // This and the next event differ only in the target's hero class, 2 against 3, so
            // together they show whether a quest tells classes apart.
            Event("Kill Assassin", () => QuestEvent_Kill(51, 51, 2, 0, 0, false));
            Event("Kill Not Assassin", () => QuestEvent_Kill(51, 51, 3, 0, 0, false));
            Event("Kill while crouched", () => QuestEvent_Kill(57, 51, 2, 0, 0, true));
            Event("Kill with ability", () => QuestEvent_Kill(57, 51, 2, 106, 0, false));
            Event($"Kill {new HeroId(52).GetName()}", () => QuestEvent_Kill(52, 52, 2, 0, 0, false));
        }
        if (drawQuestGameModeEvents)
        {
            Event("Capture Point (lvl 1, CP)", () => QuestEvent_ControlPointSideChanged(1, "capture_points"));
            Event("Capture Point (lvl 3, DM)", () => QuestEvent_ControlPointSideChanged(3, "deathmatch"));
            Event("Deliver Item (lvl 1, SCAV)", () => QuestEvent_ItemDelivered(1, "scavenging"));
            Event("Deliver Item (lvl 3, DM)", () => QuestEvent_ItemDelivered(3, "deathmatch"));
            Event("ZC point +30 sec", () => QuestEvent_ZoneControlPointTime(30));
        }
        // Closes the grid once, after all the groups, because each unfolded group adds buttons to
        // it.
        printer.FinishToggleButtons(false);

        // Takes a delegate so that a record is built, serialized and compressed only on a click
        // and not for each button on each draw.
        void Event(string label, Func<string> data)
        {
            if (printer.ToggleActionButton(label))
                ExecDebugCmd("quest_event_" + data());
        }
    }

    private static string QuestEvent_EnterBattle(int targetHeroId1, int targetHeroId2, int targetHeroId3) =>
        QuestEventData(
            new BattleHistory.EnteredBattle(
                Account.Instance.PlayerId,
                targetHeroId1,
                targetHeroId2,
                targetHeroId3
            )
        );

    /// <summary>
    /// The 1 before abilityId is a fixed constructor argument and not the ability, although the
    /// callers happen to pass 1 for that too.
    /// </summary>
    private static string QuestEvent_UseAbility(int targetHeroId, int abilityId) =>
        QuestEventData(
            new BattleHistory.AbilityUsed(Account.Instance.PlayerId, TeamId.GANG, targetHeroId, 1, abilityId)
        );

    /// <summary>
    /// The local player is always the killer, on GANG against SWAT. The first five parameters are
    /// all int, so swapped arguments would still compile: the order is killer hero, target hero,
    /// target class, then the two abilities. A button without an ability passes 0 for both.
    /// </summary>
    private static string QuestEvent_Kill(
        int killerHeroId,
        int targetHeroId,
        int targetHeroClass,
        int killAbility1,
        int killAbility2,
        bool isCrouching
    ) =>
        QuestEventData(
            new BattleHistory.Kill(
                DamageType.Pistol,
                Account.Instance.PlayerId,
                TeamId.GANG,
                killerHeroId,
                killer_hero_class: 0,
                killer_weapon_class: 1,
                killer_money_case: false,
                killAbility1,
                killAbility2,
                isCrouching,
                "id",
                TeamId.SWAT,
                targetHeroId,
                targetHeroClass,
                target_weapon_class: 1,
                target_money_case: false
            )
        );

    private static string QuestEvent_ControlPointSideChanged(int levelId, string missionType) =>
        QuestEventData(
            new BattleHistory.ControlPointSideChanged(Account.Instance.PlayerId, levelId, missionType)
        );

    private static string QuestEvent_ItemDelivered(int levelId, string missionType) =>
        QuestEventData(new BattleHistory.ItemDelivered(Account.Instance.PlayerId, levelId, missionType));

    private static string QuestEvent_ZoneControlPointTime(int numSeconds) =>
        QuestEventData(new BattleHistory.ZoneControl(Account.Instance.PlayerId, numSeconds));

    /// <summary>Formats the event as a battle would report it at its start.</summary>
    internal static string QuestEventData(BattleHistory.Record record) =>
        ClientManager.CompressAndBase64(WriteQuestEvent(record));

    /// <summary>
    /// Writes the record as JSON with "type" first and "time" second, followed by the other
    /// properties in the serializer's order. The time is 0 whatever the record holds.
    /// </summary>
    internal static string WriteQuestEvent(BattleHistory.Record record)
    {
        // JsonObject keeps insertion order, so adding these two before the loop is what puts them
        // in front.
        JsonObject ordered = new() { ["type"] = record.type, ["time"] = 0 };
        // The runtime type is passed because serializing as the declared type Record would leave
        // out the properties of the derived event.
        foreach (
            (string name, JsonNode? value) in JsonSerializer
                .SerializeToNode(record, record.GetType(), EventOptions)!
                .AsObject()
        )
            if (!ordered.ContainsKey(name))
                ordered[name] = value?.DeepClone();
        return ordered.ToJsonString();
    }

    private sealed class TeamInLowercase : JsonConverter<TeamId>
    {
        /// <summary>
        /// Events are only written here, so reading is refused.
        /// </summary>
        public override TeamId Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            throw new NotSupportedException();

        public override void Write(Utf8JsonWriter writer, TeamId team, JsonSerializerOptions options) =>
            writer.WriteStringValue(team.ToString().ToLowerInvariant());
    }
}
