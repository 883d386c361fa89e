/*
 * Opens the developers' test scenes and operates them with simulated clicks, then checks the shown
 * texts, the log and the quality settings. There are two kinds of buttons: Click looks for a
 * Button component in the scene, while ClickOverlay uses the debug overlay. Open restarts the game
 * first so that each scene begins afresh, and the click helpers run the game for a moment so that
 * the click takes effect before anything is checked.
 */
using Engine;
using Game.UI2;

namespace Game.Tests;

/// <summary>Scenes for developers, controlled by the buttons of an overlay window.</summary>
public class TestSceneTests : GameTest
{
    private readonly TestDesktop _desktop = new() { Size = new(1600, 900) };

    public TestSceneTests() => Window = _desktop;

    private void Open(string name)
    {
        Restart();
        DeveloperTools.OpenScene(name);
        Run(0.5f);
    }

    private static List<T> FindAll<T>()
        where T : Component
    {
        List<T> found = [];
        Scenes.FindAll(found);
        return found;
    }

    /// <summary>
    /// Joins the texts of the scene, looked up through TextsManager as the player would read them,
    /// with those of the overlay. It is evaluated anew at each use, so it reflects the current
    /// state.
    /// </summary>
    private static IEnumerable<string> Texts =>
        FindAll<Text>().Select(text => TextsManager.GetText(text.Value)!).Concat(TestDesktop.OverlayTexts);

    /// <summary>
    /// Compares the stored text of the button, not its translation. If several buttons have the
    /// same caption, the last one found is pressed.
    /// </summary>
    private void Click(string caption) =>
        Press(FindAll<Button>().Last(b => b.Object.GetBelow<Text>()?.Value == caption).Object);

    private void Press(SceneObject button)
    {
        _desktop.ClickMiddle(button);
        Run(0.1f);
    }

    private void ClickOverlay(string text)
    {
        _desktop.ClickOverlay(text);
        Run(0.1f);
    }

    [Fact]
    public void Every_test_scene_runs_without_an_error()
    {
        // The scenes are taken from the folder, so a new test scene is covered without a change
        // here.
        foreach (string file in Directory.GetFiles(Path.Combine(Files.Content, "scenes", "tests")))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            Open(name);
            Run(3);
            // ScreenEditor continues to the lobby.
            Assert.Equal(name == "ScreenEditor" ? "Lobby" : name, Scenes.Active);
            Assert.All(Logged, line => Assert.True(line.Kind < LogKind.Error, $"{name}: {line.Text}"));
        }
    }

    [Fact]
    public void Each_way_to_fail_is_listed()
    {
        ExpectError("CRUSH: Action - ");
        ExpectError("Thrown on purpose");
        ExpectError("Index was outside the bounds");
        Open("CrashTest");
        string[] buttons =
        [
            "Exception",
            "Null",
            "Null in a task",
            "Out of range",
            "Divide by zero",
            "Stack overflow",
            "Out of memory",
            "Endless loop",
        ];
        // The scene must survive each button, since the next one is clicked in the same session.
        foreach (string button in buttons)
            Click(button);
        Assert.Equal(buttons.Length, Logged.Count(line => line.Text.StartsWith("CRUSH: Action - ")));
        // All eight buttons log their action, but four exceptions reach the list.
        Assert.Contains("Exceptions list (4)", Texts);
        ClickOverlay("!");
        // The line break tells the detailed entry, which spans several lines, from a bare message.
        Assert.Contains(Texts, text => text.Contains("Index was outside the bounds") && text.Contains("\n"));
        ClickOverlay("Close");
        Assert.DoesNotContain("Exceptions list (4)", Texts);
    }

    [Fact]
    public void Each_form_of_the_dialog_opens_and_closes()
    {
        Open("DialogTest");
        Run(1);
        string[] forms =
        [
            "Question",
            "Question with three answers",
            "Message",
            "Plain message",
            "Text or cancel",
            "Text",
            "Switches",
        ];
        foreach (string form in forms)
        {
            Click(form);
            Run(0.5f);
            Assert.True(DialogMessageScreen.IsPrompting, $"{form} doesn't open");
            SceneObject dialog = GameUI.GetScreen(UIScreens.DialogMessageScreen)!.Object;
            // The forms have different numbers of answers, so the last active button is pressed,
            // whichever it is.
            Press(dialog.Find("Prompt/Buttons")!.Children.Last(answer => answer.IsActive));
            Run(0.5f);
            Assert.False(DialogMessageScreen.IsPrompting, $"{form} doesn't close");
        }
    }

    [Fact]
    public void Objects_are_added_with_textures_of_their_own()
    {
        Open("PerfTestSample");
        Click("45 fps");
        Click("Half vsync");
        // Half vsync is stored as 2, and choosing it must leave the frame cap of 45 as it was.
        Assert.Equal((45, 2), (Quality.FrameCap, Quality.VerticalSync));
        ClickOverlay("Generate textures");
        Run(1);
        ClickOverlay("Generate objects");
        Run(1.5f);
        Assert.Contains("NUM TEXTURES (current = 10):", Texts);
        Assert.Contains("NUM OBJECTS (current = 30):", Texts);
        // The caption names the current state, so this click turns spawning on. Afterwards the
        // number of objects must move away from 30 without further clicks.
        ClickOverlay("Auto-spawn: OFF");
        Run(3);
        Assert.DoesNotContain("NUM OBJECTS (current = 30):", Texts);
    }

    [Fact]
    public void The_cost_of_frames_is_shown_and_lowered_over_the_lobby()
    {
        Open("Lobby");
        // The second argument keeps the lobby loaded, so the panel lies over a running scene.
        Scenes.Load("PerformanceDebug", true);
        Run(0.5f);
        Click("Performance");
        Click("24 fps");
        Assert.Contains("Set FPS to 24", Texts);
        Click("Resolution?");
        Assert.Contains("Current RES: 1600x900", Texts);
        Click("Half");
        Assert.Contains("Set RES to HALF", Texts);
        Click("Native");
        Click("Hard shadows");
        Assert.Equal(Shadows.Hard, Quality.Shadows);
        Click("Lowest");
        Assert.Equal(Shadows.None, Quality.Shadows);
        // No minimum and maximum are known yet; they appear after several seconds of measuring.
        // The 33 below fits frames of 0.03 seconds, as 1 / 0.03 = 33.3.
        Assert.Contains("NA MIN/MAX FPS", Texts);
        Run(7);
        Assert.Contains("33/33 MIN/MAX FPS", Texts);
        Click("Play Depot");
        Run(3);
        Assert.Equal("Depot", BattleManager.Instance.LevelSceneName);
    }

    [Fact]
    public void The_games_service_is_asked()
    {
        // Signing in fails in this test and is logged as an error, while the other three buttons
        // just note their request.
        ExpectError("Ostrel: Login failed");
        Open("GameServicesTest");
        Click("Achievements");
        Assert.Contains("Requested achievements window", Texts);
        Click("Leaderboards");
        Assert.Contains("Requested leaderboards window", Texts);
        Click("Sign out");
        Assert.Contains("Requested log out", Texts);
        Click("Sign in");
        Run(1);
        Assert.Contains("Login failed", Texts);
    }

    [Fact]
    public void The_picker_offers_scenes_that_hold_a_battle()
    {
        OfflineTestScenesConfig config = OfflineTestScenesConfig.Instance;
        // A scene offered by the picker needs an entry in the levels configuration with the same
        // scene name.
        Assert.All(config.ArtScenes.Concat(config.GameplayScenes), scene =>
            Assert.Contains(LevelsConfig.Instance.levels, level => level.sceneName == scene)
        );
    }
}
