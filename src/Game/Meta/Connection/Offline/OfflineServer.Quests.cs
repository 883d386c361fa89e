using static Game.QuestsPoolData;
using Counter = Game.QuestData.Counter;
using Reward = Game.KitItemsListData.Reward;

namespace Game;

// Quests are assigned by period, and their counters are updated after a match or a purchase.
internal sealed partial class OfflineServer
{
    private static QuestsConfig Config => QuestsConfig.Instance;

    /// <summary>Creates new quests for groups that have expired or do not exist yet.</summary>
    private void RenewQuests()
    {
        DateTime now = Clock.Local.DateTime;
        bool isTutorialOver = FinishTutorial();
        foreach (QuestsPeriodData period in Config.questsPeriods)
        {
            bool isTutorial = period.type == QuestPeriod.Tutorial;
            Meta.Account.QuestGroup? group = Array.Find(account.questGroups, known =>
                known.period == period.type
            );
            if (isTutorial == isTutorialOver)
            {
                if (isTutorial && group != null)
                    Drop(group);
                continue;
            }
            DateTime end = now.AddMinutes(period.timeoutMinutes);
            if (group != null && (isTutorial ? group.allQuestIds.Any(IsKnown) : group.finishTimestamp > now))
            {
                // The device's clock was wrong when the quests were assigned.
                if (group.finishTimestamp > end)
                    group.finishTimestamp = end;
                continue;
            }
            // Completed quests stay until their reward is claimed.
            Meta.Account.Quest[] kept = Array.FindAll(account.quests, quest =>
                quest is { ready: true, completed: false }
                && group?.allQuestIds.Contains(quest.id) == true
                && IsKnown(quest.id)
            );
            if (group != null)
                Drop(group);
            Meta.Account.Quest[] added =
            [
                .. Choose(period)
                    .Except(kept.Select(quest => quest.id))
                    .Take(period.numQuests)
                    .Select(id => new Meta.Account.Quest { id = id, period = period.type }),
            ];
            account.quests = [.. account.quests, .. kept, .. added];
            group = new()
            {
                period = period.type,
                finishTimestamp = end,
                allQuestIds = [.. kept.Concat(added).Select(quest => quest.id)],
            };
            account.questGroups = [.. account.questGroups, group];
        }
    }

    /// <summary>
    /// Whoever has finished the tutorial has also completed the quests that a later update adds to it.
    /// </summary>
    private bool FinishTutorial()
    {
        int[] quests =
        [
            .. Config
                .GetQuestPool(TutorialConfig.Instance.UnlockRegularQuestsAfterPool)
                ?.quests.Select(quest => quest.id.value)
                ?? [],
        ];
        account.isMetaTutorialFinished |= quests.All(account.completedQuests.Contains);
        if (account.isMetaTutorialFinished)
            account.completedQuests = [.. account.completedQuests.Union(quests)];
        return account.isMetaTutorialFinished;
    }

    /// <summary>False for a quest that an update has removed.</summary>
    private static bool IsKnown(int id) => Config.GetQuest(new QuestId(id)) != null;

    private void Drop(Meta.Account.QuestGroup group)
    {
        account.questGroups = Array.FindAll(account.questGroups, other => other != group);
        account.quests = Array.FindAll(account.quests, quest => !group.allQuestIds.Contains(quest.id));
    }

    /// <summary>The next tutorial quests in their order, others in random order.</summary>
    private IEnumerable<int> Choose(QuestsPeriodData period)
    {
        int[] ids =
        [
            .. period
                .questPoolGroups.Select(Config.GetQuestPool)
                .OfType<QuestsPoolData>()
                .SelectMany(pool => pool.quests)
                .Select(quest => quest.id.value),
        ];
        return period.type == QuestPeriod.Tutorial
            ? ids.Except(account.completedQuests)
            : RandomUtils.Shuffle(ids);
    }

    private bool ReplaceQuest(int id)
    {
        Meta.Account.QuestGroup? group = Array.Find(account.questGroups, known =>
            known.allQuestIds.Contains(id)
        );
        if (group == null || Config.GetQuestPeriodData(group.period) is not { } period)
            return false;
        int other = Choose(period).FirstOrDefault(next => !group.allQuestIds.Contains(next));
        if (other == 0)
            return false;
        group.allQuestIds[Array.IndexOf(group.allQuestIds, id)] = other;
        Meta.Account.Quest quest = Array.Find(account.quests, known => known.id == id)!;
        (quest.id, quest.progress, quest.ready, quest.completed) = (other, 0, false, false);
        return true;
    }

    private Meta.ClaimQuestRewardRequest.ResultType ClaimQuest(QuestId id, out Reward[] rewards)
    {
        rewards = [];
        Meta.Account.Quest? quest = Array.Find(account.quests, known => known.id == id.value);
        if (quest is not { ready: true, completed: false } || Config.GetQuest(id) is not { } data)
            return Meta.ClaimQuestRewardRequest.ResultType.QuestNotReady;
        if (Config.IsPremiumQuest(id) && !account.hasPremium)
            return Meta.ClaimQuestRewardRequest.ResultType.PremiumRequired;
        account.quests = Array.FindAll(account.quests, other => other != quest);
        foreach (Meta.Account.QuestGroup group in account.questGroups)
            group.allQuestIds = Array.FindAll(group.allQuestIds, other => other != id.value);
        KitId kit = data.QuestRewardKit;
        rewards = Open(kit.value != 0 ? kit : Config.DefaultRewardKitId);
        if (quest.period == QuestPeriod.Tutorial)
        {
            account.completedQuests = [.. account.completedQuests, id.value];
            RenewQuests();
        }
        Count(counter =>
            counter.type == Counter.Type.QuestPeriodCompleted
            && counter.questPeriodCompletedModifier.type == quest.period
                ? 1
                : 0
        );
        return Meta.ClaimQuestRewardRequest.ResultType.Success;
    }

    /// <param name="howMany">Returns how many events a counter registers; negative values reduce it.</param>
    private void Count(Func<Counter, int> howMany)
    {
        foreach (Meta.Account.Quest quest in account.quests)
        {
            if (quest.ready || Config.GetQuest(new QuestId(quest.id)) is not { } data)
                continue;
            if (Config.IsPremiumQuest(data.id) && !account.hasPremium)
                continue;
            int target = data.GetQuestTargetCounter();
            quest.progress = Math.Clamp(quest.progress + data.counters.Sum(howMany), 0, target);
            quest.ready = quest.progress >= target;
        }
    }

    private void CountPurchase(KitId kit) =>
        Count(counter =>
            counter.type == Counter.Type.BuyItem
            && !counter.buyItemModifier.upgradeItem
            && (counter.buyItemModifier.anyItem || counter.buyItemModifier.kitId == kit)
                ? 1
                : 0
        );

    /// <summary>Counts an upgrade of a hero or weapon by one level.</summary>
    public void CountUpgrade(Counter.MetaItemType type) =>
        Count(counter =>
            Is(
                counter is { type: Counter.Type.BuyItem, buyItemModifier.upgradeItem: true }
                    && counter.buyItemModifier.itemType == type
            )
        );

    private void CountMatch(BattleManager battle, string playerId, bool hasWon) =>
        Count(counter =>
            counter switch
            {
                { type: not Counter.Type.OnlineMatchFinished } => battle.History.log.Sum(record =>
                    CountEvent(counter, record, playerId)
                ),
                { onlineMatchFinishedModifier: { win: true, streak: true } } when !hasWon =>
                    -counter.threshold,
                _ => Is(hasWon || !counter.onlineMatchFinishedModifier.win),
            }
        );

    /// <summary>Whether the offline account counts events of this type.</summary>
    internal static bool Counts(Counter.Type type) =>
        type
            is Counter.Type.Kill
                or Counter.Type.Assist
                or Counter.Type.AbilityUsed
                or Counter.Type.ItemDelivered
                or Counter.Type.ControlPointSideChanged
                or Counter.Type.ZoneControl
                or Counter.Type.MoneyCaseHoldTime
                or Counter.Type.OnlineMatchFinished
                or Counter.Type.BuyItem
                or Counter.Type.QuestPeriodCompleted;

    private static int CountEvent(Counter counter, BattleHistory.Record record, string playerId) =>
        (counter.type, record) switch
        {
            (Counter.Type.Kill, BattleHistory.Kill kill) => IsWanted(counter.killModifier, kill, playerId),
            (Counter.Type.Assist, BattleHistory.Assist assist) => Is(assist.assistant_id == playerId),
            // Everybody's dash is an ability, too.
            (Counter.Type.AbilityUsed, BattleHistory.AbilityUsed used) => Is(
                used.target_id == playerId
                    && AbilitiesConfig.Instance.GetAbility(new(used.ability_id))?.isHeroAbility == true
            ),
            (Counter.Type.ItemDelivered, BattleHistory.ItemDelivered item) => Is(item.target_id == playerId),
            (Counter.Type.ControlPointSideChanged, BattleHistory.ControlPointSideChanged point) => Is(
                point.target_id == playerId
            ),
            (Counter.Type.ZoneControl, BattleHistory.ZoneControl zone) when zone.target_id == playerId =>
                zone.time_spent,
            (Counter.Type.MoneyCaseHoldTime, BattleHistory.MoneyCaseHeld held)
                when held.holder_id == playerId => held.duration / 1000,
            _ => 0,
        };

    private static int Is(bool test) => test ? 1 : 0;

    private static int IsWanted(Counter.KillModifier wanted, BattleHistory.Kill kill, string playerId) =>
        Is(
            HasBeaten(playerId, kill)
                && Fits(wanted.heroId.value, kill.killer_hero_id)
                && Fits(wanted.weaponClass.value, kill.killer_weapon_class)
                && Fits(wanted.playerHeroClass.value, kill.killer_hero_class)
                && Fits(wanted.enemyHeroId.value, kill.target_hero_id)
                && Fits(wanted.enemyHeroClass.value, kill.target_hero_class)
                && Fits((int)wanted.damageType, (int)kill.damage_type)
                && (!wanted.moneyCase || kill.killer_money_case)
                && (!wanted.enemyMoneyCase || kill.target_money_case)
        );

    /// <summary>Monsters are no opponents, as in the table of results.</summary>
    private static bool HasBeaten(string playerId, BattleHistory.Kill kill) =>
        kill.killer_id == playerId
        && kill.killer_team_id != kill.target_team_id
        && kill.target_team_id != TeamId.ZOMBIE;

    /// <summary>0 matches everything.</summary>
    private static bool Fits(int wanted, int value) => wanted == 0 || wanted == value;
}
