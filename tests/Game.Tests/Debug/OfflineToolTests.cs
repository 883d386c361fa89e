/*
 * Clicks through the developers' overlay during an offline battle and checks the effect of each
 * button on the battle itself. The single test is one long session whose steps build on each
 * other: the AI is off while the player is moved and abilities are counted, and on again before it
 * takes over the player. Dispose leaves the match even if a step has failed.
 */
using System.Numerics;
using Engine;
using Game.AI;

namespace Game.Tests;

/// <summary>The developers' overlay of an offline battle.</summary>
public sealed class OfflineToolTests : GameTest
{
    private readonly TestDesktop _desktop = new();

    private static Game.Character Own => BattleManager.Instance.LocalCharacter!;

    private void Click(string text)
    {
        _desktop.ClickOverlay(text);
        Run(0.1f);
    }

    private static bool IsShown(string text) => TestDesktop.OverlayTexts.Any(t => t.Contains(text));

    [Fact]
    public void Buttons_change_the_battle_and_V_tells_about_the_player()
    {
        Window = _desktop;
        Restart();
        UIManager.EnableDebugUI = UIManager.EnableDebugFPS = true;
        Scenes.Load("Lobby");
        Run(0.5f);
        EnterDockyard();
        Run(8);
        Assert.Equal(ClientState.Playing, ClientManager.Instance.State);
        // Releases the mouse pointer to the UI.
        _desktop.Press(Key.LeftControl);
        Assert.True(IsShown(" fps), 1280x720"));

        Click("Disable AI");
        Assert.True(DefaultBehaviour.IsAiDisabled);
        Click("Debug HP");
        _desktop.Tap(Key.V);
        Assert.True(IsShown("Character: Mira"));
        Assert.True(IsShown("Multiplied base damage: "));
        // The second press of V hides the details again.
        _desktop.Tap(Key.V);
        Assert.False(IsShown("Mission type: "));

        // The teleport reports itself as an error in the log, so that line has to be announced
        // before the click.
        ExpectError("Teleporting to ");
        Click("To Enemy");
        Assert.Contains(BattleManager.Instance.GetEnemies(TeamId.GANG), enemy =>
            Vector3.Distance(enemy.Object.Position, Own.Object.Position) < 5
        );

        AbstractAbility ability = Own.firstAbility.Ability!;
        // Kept for two comparisons: using the ability takes one charge, and the reset must bring
        // back exactly this number.
        int charges = ability.syncData.currentCount;
        Click("Use first ability");
        Assert.Equal(charges - 1, ability.syncData.currentCount);
        Click("Reset All");
        Assert.Equal(charges, ability.syncData.currentCount);

        Click("Slow Time");
        double before = Clock.Now;
        Run(1);
        // One second of running moves the game clock by a tenth of a second, with some room for
        // whole frames.
        Assert.Equal(0.1, Clock.Now - before, 0.02);
        Click("True Time");
        Click("Dbg Points");
        Click("Hide Dbg");

        Click("No Debug HP");
        Click("Enable AI");
        Click("Use AI");
        // No movement key is pressed from here on, so a change of more than 1 shows that the AI
        // steers the player.
        Vector3 start = Own.Object.Position;
        Run(2);
        Assert.True(Vector3.Distance(start, Own.Object.Position) > 1, "Nobody plays for the player");
        Click("Respawn");
        Assert.True(Own.IsDead);
        LocalPlayerState.GetOfflinePlayer()!.syncData.LogRespawnState("Me");
        Run(0.1f);
        Assert.True(IsShown("[Me] deaths_1 = 1"));

        // The match is left in slow motion on purpose: leaving must set the clock back to normal
        // speed, or the lobby would stay slow.
        Click("Slow Time");
        ClientManager.Instance.LeaveMatch(true);
        Run(1);
        Assert.Equal(1, Clock.Scale);
    }

    public override void Dispose()
    {
        ClientManager.Instance.LeaveMatch(true);
        // Gives the game one frame to act on leaving before the base class cleans up.
        App.Frame(0.03f);
        base.Dispose();
    }
}
