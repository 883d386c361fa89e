/*
 * Lets the automatic player go from the lobby through one match against the test server, then
 * reads the two files it wrote: the progress log, for the order of its states, and the error log,
 * for the situation noted with an error.
 */
using Engine;
using Game.Tests.Online;

namespace Game.Tests;

public sealed class AutoPlayTests : LifeTest
{
    [Fact]
    public void A_match_is_played_from_the_lobby_to_its_result()
    {
        ExpectError("noted");
        Server.Prepare = player =>
        {
            (player.completedQuests, player.isMetaTutorialFinished) = ([1, 2, 3], true);
            player.isTutorialScenePassed = true;
        };
        Begin();
        Click(Root("Popup").Find("Panel/Buttons/Submit")!);
        UntilScreen(UIScreens.MainScreen);
        DebugAutoMatchPlayer.Instance.PlayMatches(1);
        Until(() => Session.State == ClientState.Playing, "no battle", 30);
        Wait(5);
        // Must be logged before the match is finished, since the error file is expected to show
        // the state PlayingBattle.
        Logger.LogError("noted");
        Server.Match!.Finish(TeamId.GANG);
        Until(() => !DebugAutoMatchPlayer.IsActive, "plays on", 120);

        string progress = Read("match-autoplay-*");
        string[] states =
        [
            "WaitingForAuth",
            "MatchMaking",
            "StartingBattle",
            "BattleInit",
            "PlayingBattle",
            "WaitingForBattleResult",
            "BattleResultReceived",
        ];
        // The two states filtered out may turn up anywhere or not at all; the others must come
        // once and in this order.
        Assert.Equal(
            states,
            progress
                .Split('\n')
                .Where(line => line.Contains("New State: "))
                .Select(line => line.Split("New State: ")[1].Trim())
                .Where(state => state is not ("WaitingMainScreen" or "Prematched"))
        );
        Assert.Matches(
            @"\(M 1\) \(AP state: PlayingBattle\) \(CL state: Playing\) \(BM timeleft: \d+\) \(UI state: HUDScreen\) Error: noted",
            Read("err-match-autoplay-*")
        );
    }

    /// <summary>
    /// Fails unless exactly one file matches. The pattern covers the whole name, so
    /// "match-autoplay-*" doesn't pick up the "err-" file.
    /// </summary>
    private static string Read(string name) =>
        File.ReadAllText(Assert.Single(Directory.GetFiles(Files.Developer, name)));
}
