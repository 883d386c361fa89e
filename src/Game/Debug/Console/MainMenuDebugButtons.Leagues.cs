/*
 * Draws the league tab and the medal tab, and sends the commands behind their buttons. The medal
 * tab copies the three displayed medals into a list, changes one entry on a click and sends all
 * three ids, so the untouched slots keep their medals. Claiming a sub-league reward has no button
 * here; it is a public method that shows a processing message and closes it with the result.
 */
using MetaDebug;

namespace Game.UI2;

// League rank and displayed medals.
public sealed partial class MainMenuDebugButtons
{
    private readonly ActionButtonsContext leagueDebugContext = new();

    private void MetaPvpLeaguesDebug(LinePrinter printer)
    {
        Account account = Account.Instance;
        LeagueConfig config = LeagueConfig.Instance;
        printer.Print($"Num stars points: {account.LeagueStarPoints}");
        if (!account.IsThereActivePvpLeagueSeason)
            printer.Print("Active season: No Active Season Now");
        // League id 0 means that the player has no league yet, so the whole progress block is
        // skipped.
        if (account.CurrentLeague.value != 0)
        {
            if (config.GetLastSubLeagueState() is { } state)
            {
                SubLeagueData? subLeague = config.GetSubLeague(state.subLeagueId);
                // Rounds up, so any progress above zero is visible: 0.004 becomes 0.4 and is
                // printed as 1 %.
                int percent = (int)
                    MathF.Ceiling(
                        state.GetNormalizedProgressForCurrentStar(out int points, out int length) * 100
                    );
                printer.Print(
                    $"Player sub-league: {TextsManager.GetText(subLeague?.name ?? "")}, progress: {state.numStarsInSubLeague} stars of {subLeague?.numStars}"
                );
                printer.Print($"Last star normalized progress: {percent} %, progress: [{points} / {length}]");
            }
            else
                printer.Print("Player league: no data");
        }
        printer.StartToggleButtons(leagueDebugContext, 6);
        // The league is detected again only after the points were added, hence the second command
        // sits in the success callback.
        if (printer.ToggleActionButton("+500 points"))
            ExecDebugCmd("add_league_star_points_500", () => ExecDebugCmd("detect_pvp_league"));
        // One button for each sub-league of each league; the command needs only the sub-league id.
        foreach (LeagueData league in config.leagues)
        foreach (SubLeagueData subLeague in league.SubLeagues)
            Command(printer, TextsManager.GetText(subLeague.name), "set_subleague_" + subLeague.id.value);
        Command(printer, "Restart season", "league_restart_seasons");
        Command(printer, "Next season", "league_next_season");
        printer.FinishToggleButtons(false);
    }

    private void MetaMedalsDebug(LinePrinter printer)
    {
        printer.Print("Medal progress cheats:");
        if (printer.HalfButton1("+ 111 patches"))
            ExecDebugCmd("debug_add_patches");
        if (printer.HalfButton2("+ 1000 patches"))
            ExecDebugCmd("debug_add_patches_1k");
        Account account = Account.Instance;
        // Always three entries, one per slot. An empty slot holds the default id, whose value is
        // 0.
        List<MedalId> shown =
        [
            account.DemoMedal1?.id ?? default,
            account.DemoMedal2?.id ?? default,
            account.DemoMedal3?.id ?? default,
        ];
        foreach (Account.Medal medal in account.Medals)
        {
            // Medals without progress are left out of the list altogether.
            if (medal.progress < 1)
                continue;
            printer.Print(
                $"Medal {medal.id.GetName()} progress: {medal.progress}, grade: {medal.grade.GetName()}; is unlocked: {medal.isUnlocked}"
            );
            // A locked medal cannot be displayed, and one that is already in a slot gets no
            // buttons, which keeps it from taking two slots.
            if (!medal.isUnlocked || shown.Contains(medal.id))
                continue;
            printer.StartToggleButtons(3);
            // The first two slots are set by debug command, the third through the account method,
            // so both routes can be tried.
            for (int slot = 0; slot < 2; slot++)
                if (printer.ToggleActionButton($"To Slot {slot + 1}"))
                {
                    // With slots 5, 0 and 7, putting medal 9 into slot 2 sends
                    // set_demo_medals_5_9_7.
                    shown[slot] = medal.id;
                    ChangeDemonstratedMedalsDebug(shown);
                }
            if (!printer.ToggleActionButton("To Slot 3 (API)"))
                continue;
            shown[2] = medal.id;
            ShowDebugProcessing("Changing demo medals");
            account.ChangeDemonstratedMedals(
                shown[0],
                shown[1],
                shown[2],
                () => CloseDebugProcessing("SUCCESS"),
                () => CloseDebugProcessingWithError("Failure..")
            );
        }
        printer.Print("Demonstrating Medals:");
        printer.StartToggleButtons(3);
        for (int slot = 0; slot < 3; slot++)
        {
            // Decides both the label and whether a click does anything; clicking an empty slot is
            // ignored.
            bool isFilled = shown[slot].value != 0;
            string label = isFilled ? $"{shown[slot].GetName()} (drop?)" : "<none>";
            if (!printer.ToggleActionButton(label) || !isFilled)
                continue;
            // The default id writes a 0 for this slot: 5, 9, 7 without its first medal is sent as
            // 0_9_7.
            shown[slot] = default;
            ChangeDemonstratedMedalsDebug(shown);
        }
    }

    private void ChangeDemonstratedMedalsDebug(List<MedalId> ids)
    {
        // The command has exactly three places, so a list of any other length sends nothing.
        if (ids is [var first, var second, var third])
            ExecDebugCmd($"set_demo_medals_{first.value}_{second.value}_{third.value}");
    }

    public void ClaimSubLeagueReachedReward(SubLeagueId id)
    {
        ShowDebugProcessing($"ClaimSubLeagueReachedReward: {id.GetName()}");
        Account.Instance.ClaimSubLeagueReachedReward(id, CloseWithRewards, result =>
            CloseDebugProcessingWithError($"Claiming sub league reached reward failed. Reason: {result}")
        );
    }

    /// <summary>
    /// Receives the answer of a claim that was reported as successful, but still treats null or an
    /// empty array as a failure.
    /// </summary>
    private void CloseWithRewards(KitItemsListData.Reward[]? rewards)
    {
        if (rewards is { Length: > 0 })
            CloseDebugProcessing($"DONE! Num rewards: {rewards.Length}");
        else
            CloseDebugProcessingWithError("DONE! No rewards, looks like request failed");
    }
}
