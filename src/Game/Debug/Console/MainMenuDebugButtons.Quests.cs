/*
 * Shows the player's quests by period and the progress through the tutorial pools, and completes
 * quests by debug command. FinishQuests fills questsToFinish, and FinishTutorialQuest then works
 * through that queue, each success starting the next command. Both quest screens use this path and
 * show the same tutorialQuestFinishLog. Reads that must treat a skipped tutorial as real go
 * through AsIfTutorialCounted, which switches a global flag for the length of one call.
 */
using MetaDebug;
using QuestPeriod = Game.QuestsPoolData.QuestPeriod;
using QuestState = Game.TutorialConfig.QuestState;

namespace Game.UI2;

// Lists the player's quests, and completes them.
public sealed partial class MainMenuDebugButtons
{
    private const int QuestsShownPerPeriod = 2;
    /// <summary>
    /// Length after which ReportTutorialState starts a new line. It is checked before an entry is
    /// added, so a line can run over by one entry.
    /// </summary>
    private const int ReportLineLength = 220;

    private readonly List<string> tutorialQuestFinishLog = [];
    /// <summary>
    /// Quests still to be completed. It is refilled by FinishQuests and emptied one by one by
    /// FinishTutorialQuest.
    /// </summary>
    private readonly Queue<QuestId> questsToFinish = [];
    private readonly List<string> metaTutorialDebugState = [];

    /// <summary>Collapsed groups. All are collapsed at first.</summary>
    private readonly Dictionary<QuestPeriod, bool> hideQuestPeriods = [];
    private string questLastClaimResult = "";

    private void MetaDebugQuests(LinePrinter printer)
    {
        Account account = Account.Instance;
        List<Account.QuestGroup> groups = account.GetQuestGroups();
        printer.Print($"Last Claim result: {questLastClaimResult}; num quest groups: {groups.Count}");
        printer.Print("Completed unique: " + string.Join(' ', account.GetCompletedUniqueQuests()));
        if (printer.HalfButton1("Set timeout to 60 sec"))
            ExecDebugCmd("reset_quest_periods_time_left");
        if (printer.HalfButton2("Call UpdateQuests"))
        {
            ShowDebugProcessing("Updating quests");
            account.UpdateQuests(
                () => CloseDebugProcessing("OK"),
                () => CloseDebugProcessingWithError("Failed to update quests")
            );
        }
        if (printer.Button("Finish Active Quests"))
            FinishQuests(groups, "quests");
        foreach (string line in tutorialQuestFinishLog)
            printer.Print(line);
        // Has to be read before the loop, which fills the dictionary itself. A group that first
        // appears in a later draw gets no entry and so starts expanded.
        bool isFirst = hideQuestPeriods.Count == 0;
        foreach (Account.QuestGroup group in groups)
        {
            if (isFirst)
                hideQuestPeriods[group.period] = true;
            DrawQuestGroup(printer, account, group);
        }
    }

    private void DrawQuestGroup(LinePrinter printer, Account account, Account.QuestGroup group)
    {
        QuestPeriod period = group.period;
        string left = FormatTime(account.GetQuestGroupTimeLeft(period));
        int count = group.quests.Count + group.premiumQuests.Count;
        bool isHidden = hideQuestPeriods.GetValueOrDefault(period);
        // The button text uses the state from before the click, while the new state already
        // decides below whether the quests are drawn.
        if (
            printer.ButtonWithTextAfterIt(
                (isHidden ? "[+] " : "[-] ") + period,
                140,
                isHidden ? $"{count} quests, time left: {left}" : ""
            )
        )
            hideQuestPeriods[period] = isHidden = !isHidden;
        if (isHidden)
            return;
        printer.Print($"{period} quests, time left: {left}");
        QuestsConfig config = QuestsConfig.Instance;
        if (config.GetQuestPeriodData(period) is { } data)
            printer.Print(
                $"can add quests by video: {group.canAddQuestsByWatchingVideoAd}, num ads watched: {group.numVideoAdsWatched}/{data.numVideosPerQuest}"
            );
        // Quests missing from the config are dropped before Take, so they don't use up the two
        // places. The filter is also what allows the null-forgiving GetQuest in the loop.
        IEnumerable<Account.Quest> known = group
            .quests.Concat(group.premiumQuests)
            .Where(quest => config.GetQuest(quest.id) != null)
            .Take(QuestsShownPerPeriod);
        // Copied first, so the loop doesn't read the group's lists while a clicked button runs a
        // command.
        foreach (Account.Quest quest in known.ToArray())
        {
            QuestData row = config.GetQuest(quest.id)!;
            int progress = account.GetQuestProgress(quest.id);
            // Invariant formatting gives a decimal point in any system language. A normalized
            // progress of 0.25 shows as 25%.
            string text = FormattableString.Invariant(
                $"{TextsManager.GetText(row.name)}; id {quest.id.value} progress: {100 * row.GetQuestProgressNormalized(progress)}%; complete: {progress}/{row.GetQuestTargetCounter()}; ready: {account.IsReadyQuest(quest.id)}"
            );
            if (group.mainQuest?.id == quest.id)
                text += " [Main grp quest]";
            if (config.IsPremiumQuest(quest.id))
                text += " [Premium]";
            if (printer.ButtonWithTextAfterIt("finish", 64, text))
                ExecDebugCmd($"complete_quest_{quest.id.value}");
        }
        printer.Print("");
    }

    /// <summary>Completes all quests with unclaimed rewards, one after another.</summary>
    private void FinishQuests(IEnumerable<Account.QuestGroup> groups, string what)
    {
        questsToFinish.Clear();
        tutorialQuestFinishLog.Clear();
        // The queue is filled inside the call because IsRewardTaken depends on the flag. With the
        // tutorial skipped, its quests would otherwise count as rewarded and never be queued.
        AsIfTutorialCounted(() =>
        {
            foreach (Account.QuestGroup group in groups)
            foreach (Account.Quest quest in group.quests.Concat(group.premiumQuests))
                if (!IsRewardTaken(quest.id))
                    questsToFinish.Enqueue(quest.id);
        });
        tutorialQuestFinishLog.Add($"Finishing {what} ({questsToFinish.Count})...");
        FinishTutorialQuest();
    }

    private static bool IsRewardTaken(QuestId id) =>
        Account.Instance.CheckQuestState(id, QuestState.RewardTaken);

    /// <summary>Without this all quests of a skipped tutorial would appear as completed.</summary>
    private static void AsIfTutorialCounted(Action look)
    {
        bool skips = LaunchLogic.DebugSkipMetaTutorial;
        LaunchLogic.DebugSkipMetaTutorial = false;
        try
        {
            look();
        }
        finally
        {
            LaunchLogic.DebugSkipMetaTutorial = skips;
        }
    }

    /// <summary>
    /// Handles regular quests too, despite the name. It passes itself as the success callback, so
    /// the next command is sent only after the previous one succeeded: three queued quests give
    /// three commands and then "Done.". A failure is logged and ends the chain, with the rest left
    /// in the queue until FinishQuests clears it. An empty queue logs "Done." at once.
    /// </summary>
    private void FinishTutorialQuest()
    {
        if (questsToFinish.TryDequeue(out QuestId id))
            ExecDebugCmd($"complete_quest_{id.value}", FinishTutorialQuest, () =>
                tutorialQuestFinishLog.Add($"Failed to finish quest: {id.value}")
            );
        else
            tutorialQuestFinishLog.Add("Done.");
    }

    private void MetaDebugTutorialQuests(LinePrinter printer)
    {
        foreach (string line in metaTutorialDebugState)
            printer.Print(line);
        if (printer.Button("Show Meta Tutorial state"))
            ReportTutorialState();
        // Also covers the finish button in the pools view, whose FinishQuests call then nests a
        // second AsIfTutorialCounted.
        AsIfTutorialCounted(() => DrawTutorialPools(printer));
    }

    private void ReportTutorialState()
    {
        metaTutorialDebugState.Clear();
        metaTutorialDebugState.Add("Meta tutorial quests state:");
        Account account = Account.Instance;
        // Separates quests that are active but not in the listed state, which are reported as "is
        // NOT", from those that are neither, which are left out.
        HashSet<QuestId> active =
        [
            .. account.GetQuestGroups().SelectMany(group => group.quests).Select(quest => quest.id),
        ];
        string line = "";
        foreach (TutorialConfig.TutorialQuest quest in TutorialConfig.TutorialQuests)
        {
            if (line.Length > ReportLineLength)
            {
                metaTutorialDebugState.Add(line);
                line = "";
            }
            if (account.CheckQuestState(quest.QuestId, quest.QuestState, true))
                line += $"{quest.QuestId.value} is {quest.QuestState} ";
            else if (active.Contains(quest.QuestId))
                line += $"{quest.QuestId.value} is NOT {quest.QuestState} ";
        }
        // Adds the last line, which the check in the loop has not stored.
        if (line.Length > 0)
            metaTutorialDebugState.Add(line);
    }

    /// <summary>
    /// Goes through the configured pools in order and stops at the first unfinished one. If pools A
    /// and B are done and C has quest 10 rewarded but not 11, it prints "Finished quest pools: A,
    /// B" and "C is not finished yet: [10] 11", and nothing about later pools.
    /// </summary>
    private void DrawTutorialPools(LinePrinter printer)
    {
        Account account = Account.Instance;
        QuestPoolId locker = TutorialConfig.Instance.UnlockRegularQuestsAfterPool;
        printer.Print(
            $"Main quests locker pool: {locker.GetName()}, unlocked: {account.CheckQuestPoolState(locker, QuestState.RewardTaken)}"
        );
        Account.QuestGroup[] groups =
        [
            .. account.GetQuestGroups().Where(group => group.period == QuestPeriod.Tutorial),
        ];
        if (printer.Button("Finish Active T. Quests"))
            FinishQuests(groups, "tutorial quests");
        foreach (string line in tutorialQuestFinishLog)
            printer.Print(line);
        // Names are collected so that finished pools share one line, printed either before the
        // first unfinished pool or after the loop.
        List<string?> finished = [];
        foreach (QuestPoolId id in DebugConfig.Instance.TutorialQuestPools)
        {
            if (QuestsConfig.Instance.GetQuestPool(id) is not { } pool)
            {
                printer.Print($"{id.GetName()} NOT FOUND!");
                continue;
            }
            if (account.CheckQuestPoolState(id, QuestState.RewardTaken))
            {
                finished.Add(id.GetName());
                continue;
            }
            PrintFinished();
            // The query is lazy, but string.Join reads it below, while the tutorial flag is still
            // switched.
            IEnumerable<string> quests = pool.quests.Select(quest =>
                IsRewardTaken(quest.id) ? $"[{quest.id.value}]" : $"{quest.id.value}"
            );
            printer.Print($"{id.GetName()} is not finished yet: {string.Join(' ', quests)}");
            // Without an active tutorial group there are simply no such lines.
            foreach (Account.Quest quest in groups.FirstOrDefault()?.quests ?? [])
                printer.Print(
                    $" Active quest: {quest.id.value}; ready = {quest.ready}; progress: {quest.progress}"
                );
            return;
        }
        PrintFinished();

        void PrintFinished()
        {
            if (finished.Count > 0)
                printer.Print("Finished quest pools: " + string.Join(", ", finished));
        }
    }

    /// <summary>
    /// The outcome goes into questLastClaimResult, which MetaDebugQuests shows at its top, and
    /// which reads "Claiming..." until one of the callbacks runs. A failure without a result is
    /// shown as an unknown error.
    /// </summary>
    public void ClaimQuestReward(QuestId id)
    {
        questLastClaimResult = "Claiming...";
        Account.Instance.ClaimQuestReward(
            id,
            rewards =>
            {
                UIManager.Instance.OrNull()?.HideDialogMessage();
                questLastClaimResult = $"Quest claimed; num rewards: {rewards.Length}";
            },
            result =>
                questLastClaimResult =
                    "Quest not claimed" + (result == null ? "; unknown error" : $": {result}")
        );
    }
}
