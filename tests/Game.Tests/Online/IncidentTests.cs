/*
 * Stages the same incidents in an offline and an online match and checks what the player hears,
 * whether the vehicle's marker goes and which cause of death is shown. Stage hands an incident to
 * the host or to the local GameServer and lets three seconds pass in Watch, which adds what can be
 * seen and heard after each frame to the shared _sights.
 */
using Engine;
using Game.UI2;
using Host;

namespace Game.Tests.Online;

/// <summary>The same events look and sound the same offline and on a client.</summary>
public sealed class IncidentTests : OnlineTest
{
    private readonly Sights _sights;

    public IncidentTests()
    {
        Window = new TestDesktop();
        Restart();
        // Loads the sounds.
        Scenes.Load("LaunchData");
        Run(0.1f);
        Scenes.Load("Lobby");
        Run(0.5f);
        _sights = new();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Scores_are_heard_taken_vehicles_lose_their_marker_and_the_dead_learn_the_cause(bool isOnline)
    {
        if (isOnline)
            Join(new() { Level = "FerryTerminal", Roster = [Mira] });
        else
            ClientManager.Instance.EnterOfflineMatch(
                LevelsConfig.Instance.levels.First(l => l.sceneName == "FerryTerminal").id,
                TeamId.GANG,
                false
            );
        Watch(3);
        Stage(Incident.TakesFlag);
        // Names accumulate over the frames, so without this a sound from taking the flag could
        // pass for the one from bringing it.
        _sights.Names.Clear();
        Stage(Incident.BringsFlag);
        Assert.True(_sights.Names.Contains("~Capture"), string.Join(' ', _sights.Names));

        // The same marker is kept for the check after the player has got in; there must be exactly
        // one.
        SceneObject marker = Assert.Single(Scenes.Find<Vehicle>()!.Markers);
        Assert.True(marker.IsActive);
        Stage(Incident.GetsIntoVehicle);
        Assert.False(marker.IsActive);

        Stage(Incident.IsRunOver);
        List<Text> texts = [];
        GameUI.GetScreenByType<KillInfoScreen>()!.Object.GetAll(texts, Search.Below);
        Assert.Contains(TextsManager.GetText("gamescreen_mishap_traffic"), texts.Select(text => text.Value));

        void Stage(Incident incident)
        {
            if (isOnline)
                Host.Stage(incident);
            else
                GameServer.Stage(incident);
            Watch(3);
        }

        void Watch(float seconds)
        {
            for (double end = Clock.Real + seconds; Clock.Real < end; _sights.Look())
                if (isOnline)
                    Frame();
                else
                    App.Frame(FrameTime);
        }
    }
}
