using Engine;

namespace Game.Tests;

public class TestSceneTests : GameTest
{
    [Fact]
    public void Every_test_scene_opens_without_an_error()
    {
        foreach (string file in Directory.GetFiles(Path.Combine(Files.Content, "scenes", "tests")))
        {
            Restart();
            string name = Path.GetFileNameWithoutExtension(file);
            DeveloperTools.OpenScene(name);
            Run(1);
            // The scene for work on a screen goes on to the lobby.
            Assert.Equal(name == "ScreenEditor" ? "Lobby" : name, Scenes.Active);
            Assert.All(Logged, line => Assert.True(line.Kind < LogKind.Error, $"{name}: {line.Text}"));
        }
    }

    [Fact]
    public void The_picker_offers_scenes_that_hold_a_battle()
    {
        OfflineTestScenesConfig config = OfflineTestScenesConfig.Instance;
        Assert.All(config.ArtScenes.Concat(config.GameplayScenes), scene =>
            Assert.Contains(LevelsConfig.Instance.levels, level => level.sceneName == scene)
        );
    }

    public override void Dispose()
    {
        UIManager.EnableDebugUI = false;
        base.Dispose();
    }
}
