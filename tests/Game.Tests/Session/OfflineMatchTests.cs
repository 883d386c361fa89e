using Engine;
using KNet;

namespace Game.Tests.Session;

public class OfflineMatchTests : GameTest
{
    [Fact]
    public void A_match_starts_in_its_level_and_ends_there()
    {
        LevelData level = Dockyard;
        ClientManager session = ClientManager.Instance;
        session.EnterOfflineMatch(level.id, TeamId.GANG, false);
        Run(() => session.State == ClientState.Playing, 10);
        BattleManager battle = BattleManager.Instance;
        Assert.True(battle.IsGameStarted);
        Assert.Equal(level.id, battle.LevelId);
        Assert.True(battle.GangRespawnsPoints.Length >= 12 && battle.SwatRespawnsPoints.Length >= 12);

        battle.DebugFinishBattle(TeamId.SWAT);
        Run(() => session.State == ClientState.PlayingFinishedGame, 1);
        Run(() => session.State == ClientState.Idle, 15);
        Assert.False(NetworkEnviroment.IsActive);
    }

    [Fact]
    public void A_match_can_be_left_in_any_frame_of_its_loading()
    {
        ClientManager session = ClientManager.Instance;
        bool hasBegun = false;
        for (int frames = 0; !hasBegun; frames++)
        {
            EnterDockyard();
            Frames(frames);
            hasBegun = session.State != ClientState.EnteringOfflineMatch;
            session.LeaveMatch(true);
            Frames(5);
            Assert.Equal(ClientState.Idle, session.State);
        }

        static void Frames(int count)
        {
            for (int i = 0; i < count; i++)
                App.Frame(0.03f);
        }
    }

    private static void Run(Func<bool> until, float seconds)
    {
        for (float time = 0; !until(); time += 0.03f)
        {
            Assert.True(time < seconds, "took too long");
            App.Frame(0.03f);
        }
    }
}
