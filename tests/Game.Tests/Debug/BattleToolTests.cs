/*
 * Joins a test server as a developer, clicks the overlay's buttons by their text and checks the
 * effects in the log, in the overlay or in the battle itself. Clicks are followed by half a second
 * of play, so that a command can reach the server and its answer can return. The overlay opens
 * after the left Control key has freed the mouse pointer, so that key comes before the first
 * click.
 */
using System.Numerics;
using Engine;
using Game.Tests.Online;

namespace Game.Tests;

/// <summary>The developers' overlay of an online battle.</summary>
public sealed class BattleToolTests : OnlineTest
{
    private readonly TestDesktop _desktop = new();

    public BattleToolTests()
    {
        // The desktop has to be in place before Restart, so that the app starts with the window
        // that the tests click on.
        Window = _desktop;
        Restart();
        UIManager.EnableDebugUI = UIManager.EnableDebugFPS = true;
        Scenes.Load("Lobby");
        Run(0.5f);
    }

    /// <summary>
    /// Gives the hero no input, so any movement must come from the server.
    /// </summary>
    private static void Rest(Game.Character own) { }

    private void Click(string text)
    {
        _desktop.ClickOverlay(text);
        Play(0.5f, Rest);
    }

    /// <summary>
    /// Matches a part of a text, so labels with changing numbers can be found too.
    /// </summary>
    private static bool IsShown(string text) => TestDesktop.OverlayTexts.Any(t => t.Contains(text));

    private bool IsLogged(string text) => Logged.Exists(line => line.Text.Contains(text));

    [Fact]
    public void A_game_server_obeys_the_buttons_of_a_developer()
    {
        Join(new() { Roster = [Mira], IsDevelopment = true });
        Play(2, Rest);
        // Releases the mouse pointer to the UI.
        _desktop.Press(Key.LeftControl);
        // The brackets belong to the button's text; after the click the test looks for the same
        // name as "<ctxDebug>".
        Click("[ctxDebug]");
        Click("Test AB");
        Click("AB Log");
        Click("<ctxDebug>");
        Click("[Debug]");
        Click("Version");
        Click("Log Buffs");
        Click("Net Stat");
        Click("Net Packets");
        Click("No Stat");
        string[] answers =
        [
            "[AB] Material Loaded!",
            "Loading test_ground from test_ground bundle",
            "Game Version: ",
            "is bot: False; id: mira",
        ];
        // Checked together after the clicks; the second argument makes a failure name the missing
        // answer.
        Assert.All(answers, answer => Assert.True(IsLogged(answer), answer));

        // The server's AI controls the hero: it walks without input.
        Game.Character own = Battle.LocalCharacter!;
        Vector3 start = own.Object.Position;
        Click("Use AI");
        Play(2, Rest);
        Assert.True((own.Object.Position - start).Length() > 1, "The server doesn't play for her");
        Click("Use AI");
        // Clicked twice, so that the switch ends as it began.
        Click("Toggle AI");
        Click("Toggle AI");

        Click("Server Log");
        Click("Full Log");
        Assert.True(IsShown("(receiving log...)"));
        Click("Server Log");
        Click("!SrvStats");
        Assert.True(IsShown("Server Player Stats"));
        Click("!SrvStats");

        OnlineGameDebug.SendDebugMessageToGameServer("receive_server_lines");
        Play(0.5f, Rest);
        // Indexing by red fails if no line of that colour has arrived, and Single fails if there
        // is more than one.
        Assert.Single(OnlineGameDebug.GetInstance().ServerReceivedLineSegments[new(1, 0, 0)]);

        Click("Respawn");
        Assert.False(Battle.IsLocalPlayerAlive);
        Click("Finish match");
        PlayUntil(() => Battle.IsGameFinished, 5, Rest);
        AssertNone(Errors);
    }

    [Fact]
    public void Zombies_are_made_and_counted()
    {
        // Only the server knows when a zombie that was hidden can be targeted.
        const string local = "Local Zombie ";
        // This error is expected here, so it is announced in advance and left out of the check at
        // the end.
        ExpectError(local);
        Join(
            new()
            {
                Level = "LostLuggage",
                Roster = [Mira],
                IsDevelopment = true,
            }
        );
        Play(2, Rest);
        _desktop.Press(Key.LeftControl);
        Click("[ctxDebug]");
        int before = CountZombies();
        Click("+zombie");
        // Its spawn animation takes a while.
        Play(3, Rest);
        // Compares with the count before the click, because the level may have zombies of its own.
        Assert.Equal(before + 1, CountZombies());
        AssertNone(Errors.Where(error => !error.StartsWith(local)));

        int CountZombies()
        {
            Click("show zmb");
            const string start = "ShowZ: Num zombies: ";
            // Takes the last such line, since earlier counts stay in the log. "ShowZ: Num zombies:
            // 3; ..." gives 3.
            return int.Parse(
                Logged.Last(line => line.Text.StartsWith(start)).Text[start.Length..].Split(';')[0]
            );
        }
    }
}
