using Engine;
using Utils;

namespace Game.Tests.Startup;

public class LaunchTests : GameTest
{
    /// <summary>The first start requires the player's consent; the next one doesn't ask again.</summary>
    [Fact]
    public void Consent_launch_and_lobby_run_through()
    {
        TestDesktop window = new();
        Window = window;
        Restart();
        PrelaunchScene.Open();
        Run(1);
        Assert.Equal("PrelaunchScene", Scenes.Active);
        Assert.True(Popup.IsEnabled);
        Popup.Object.Find("Panel/Buttons/Terms")!.Get<Button>()!.Clicked.Raise();
        Assert.Contains("stay in a folder on this computer", Question);
        window.Tap(Key.Return);
        Run(2.5f);
        Assert.Equal("Lobby", Scenes.Active);
        Assert.True(LaunchParams.IsInited && LaunchParams.Offline);
        Assert.True(UI2.DialogMessageTutorial.TutorialActive);
        Assert.True(Utils.AudioManager.HasInstance);
        Assert.Matches("^[0-9a-z]+, branch=main$", GameVersionInfo.GetVersion());

        Restart();
        PrelaunchScene.Open();
        App.Frame(0.03f);
        App.Frame(0.03f);
        Assert.False(Popup.IsEnabled);
        Run(2);
        Assert.Equal("Lobby", Scenes.Active);
    }

    [Fact]
    public void A_phone_waits_for_its_storage_and_then_for_the_expansion_file()
    {
        Store store = new();
        Services.RecordedAndroid android = new() { Expansion = store };
        android.Refused.Add("android.permission.WRITE_EXTERNAL_STORAGE");
        Phone = android;
        Restart();
        PrelaunchScene.Open();
        Run(0.2f);
        Submit();
        Run(1);
        Assert.Contains("storage", Question);

        // A player who declines is asked again.
        Submit();
        Run(1);
        Submit();
        Assert.Equal(2, android.Calls.Count(call => call == "RequestPermission(WRITE_EXTERNAL_STORAGE)"));
        android.Refused.Clear();
        Run(1);
        Assert.Contains("Download", Question);
        Assert.Equal(0, store.Fetches);

        Submit();
        Run(1);
        Assert.Equal((1, "PrelaunchScene"), (store.Fetches, Scenes.Active));
        Assert.Single(Logged, entry => entry.Text.Contains("suggest user to download"));
        store.MainPath = "obb/main.obb";
        Run(2.5f);
        Assert.Equal("Lobby", Scenes.Active);
    }

    private sealed class Store : IExpansionDownloader
    {
        public int Fetches { get; private set; }
        public string ExpansionFolder => "obb";
        public string? MainPath { get; set; }
        public string? PatchPath => null;

        public void SetPublicKey(string key) { }

        public void Fetch() => Fetches++;
    }

    private static string Question =>
        Popup.IsEnabled ? Popup.Object.Find("Panel/Text")!.Get<Text>()!.Value : "";

    private static void Submit() => Popup.Object.Find("Panel/Buttons/Submit")!.Get<Button>()!.Clicked.Raise();

    private static Canvas Popup => Scenes.Roots.Single(root => root.Name == "Popup").Get<Canvas>()!;

    [Fact]
    public void The_command_line_is_read()
    {
        LaunchLogic launch = new SceneObject("launch") { IsActive = false }.Add<LaunchLogic>();
        launch.ReadArguments(["-port", "9050", "-levels", "3,7", "-levels", "4,5", "-server", "-port"]);
        Assert.True(launch.IsServer && LaunchLogic.IsServerInWrongRegion);
        Assert.Equal(new LevelId(4), launch.GetFirstDebugLevel);
        launch.ReadArguments(["-port", "9000"]);
        Assert.False(LaunchLogic.IsServerInWrongRegion);
        Assert.Throws<FormatException>(() => launch.ReadArguments(["-port", "many"]));
        Assert.True(App.IsQuitting);
    }

    [Fact]
    public void A_dedicated_server_takes_its_role_and_waits()
    {
        Restart("-server");
        Scenes.Load("LaunchScene");
        Run(1);
        Assert.Equal((true, "LaunchScene"), (global::KNet.NetworkEnviroment.IsServer, Scenes.Active));
    }

    [Fact]
    public void A_loop_does_not_outlast_its_player()
    {
        Scenes.Load("LaunchData");
        App.Frame(0.03f);
        SoundSource engine = new SceneObject("engine").Add<SoundSource>();
        (engine.Sound, engine.Loops) = (Assets.Get<Sound>(AnySound()), true);
        AudioClipPlayer player = new SceneObject("car").Add<AudioClipPlayer>();
        player.SetClip([engine]);
        Utils.AudioManager.Source source = player.Play()!;
        Run(1);
        Assert.True(source.clip.IsPlaying);
        player.Object.Destroy();
        Run(1);
        Assert.False(source.clip.IsPlaying);
        Assert.Null(source.player);
    }

    /// <summary>A sound player is busy until its sound ends, even if another player reuses the sound source.</summary>
    [Fact]
    public void A_player_is_busy_while_its_sound_plays()
    {
        Scenes.Load("LaunchData");
        App.Frame(0.03f);
        SoundSource template = new SceneObject("template").Add<SoundSource>();
        template.Sound = Assets.Get<Sound>(AnySound());
        template.Volume = 0.8f;
        AudioClipPlayer player = new SceneObject("player").Add<AudioClipPlayer>();
        player.SetClip([template]);
        int ends = 0;
        player.OnPlayEndEvent += () => ends++;

        Utils.AudioManager.Source first = player.Play(delay: 0.05f, playIfBusy: false)!;
        Assert.True(first.clip.IsPlaying && first.clip.Volume < 0.8f);
        Assert.Null(player.Play(playIfBusy: false));
        Run(template.Sound.Length + 0.1f);
        Assert.Equal((1, false), (ends, first.clip.IsPlaying));
        player.Play(playIfBusy: false);
        player.Stop();
        Run(0.1f);
        Assert.Equal(2, ends);
    }

    private static string AnySound() =>
        Path.GetFileNameWithoutExtension(
            Directory
                .EnumerateFiles(Path.Combine(Files.Content, "sounds"), "*.json", SearchOption.AllDirectories)
                .Order()
                .First()
        );

    [Fact]
    public void Cut_outs_are_asked_of_a_phone_only()
    {
        Assert.Equal((-1, 0), (AndroidSkirmaroHelper.APILevel, AndroidSkirmaroHelper.GetSafeInsetTop));
        Services.RecordedAndroid android = new();
        android.Answers["GetAPILevel"] = 28;
        android.Answers["GetSafeInsetTop"] = 44;
        Phone = android;
        Restart();
        Assert.Equal(44, AndroidSkirmaroHelper.GetSafeInsetTop);
        Assert.Equal(28, AndroidSkirmaroHelper.APILevel);
        Assert.Single(android.Calls, "SkirmaroHelper.GetAPILevel()");
    }
}
