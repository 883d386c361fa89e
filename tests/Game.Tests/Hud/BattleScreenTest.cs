using Engine;
using Game.UI2;

namespace Game.Tests;

/// <summary>An offline match with its UI, controlled by simulated keys and pointers.</summary>
public abstract class BattleScreenTest : GameTest
{
    private protected readonly TestDesktop _desktop = new();

    protected static HUDScreen Hud => GameUI.GetScreenByType<HUDScreen>()!;

    protected static T Part<T>()
        where T : Component => Hud.Object.GetBelow<T>(true)!;

    protected void Start(bool isBot, string mode = "Deathmatch")
    {
        App.Start(
            new AppOptions
            {
                Seed = 5,
                Data = Data,
                Desktop = _desktop,
            }
        );
        QuickMatch.Start(mode, null, isBot, isSeen: true);
        Run(2);
    }

    /// <summary>Starts a match with the bots' AI switched off.</summary>
    /// <returns>The player's hero.</returns>
    protected Game.Character StartAlone(string mode = "Deathmatch")
    {
        Start(isBot: false, mode);
        foreach (BattleManager.Player player in BattleManager.Instance.Players)
            player.DebugDisableAi = true;
        return BattleManager.Instance.LocalCharacter!;
    }

    protected static void GoOnTo(LevelData.MissionType mode, TeamId team = TeamId.GANG)
    {
        ClientManager.Instance.LeaveMatch(false);
        Run(1);
        LevelData level = Array.Find(LevelsConfig.Instance.levels, l => l.missionType == mode)!;
        ClientManager.Instance.EnterOfflineMatch(level.id, team, false);
        Run(2);
    }

    protected void Tap(Key key)
    {
        _desktop.Press(key);
        Run(0.06f);
        _desktop.Release(key);
    }

    /// <summary>The names of all active objects with such a component.</summary>
    protected static string[] Shown<T>()
        where T : Component
    {
        List<T> found = [];
        Hud.Object.GetAll(found, Search.Below);
        return [.. found.Select(each => each.Object.Name)];
    }

    protected static IEnumerable<string> Words(Component part) =>
        Texts(part.Object).Select(text => text.Value);

    protected static Text[] Texts(SceneObject below)
    {
        List<Text> texts = [];
        below.GetAll(texts, Search.Below, true);
        return [.. texts];
    }

    protected static void Kill(
        Game.Character victim,
        Game.Character killer,
        DamageType type = DamageType.AssaultRifle
    )
    {
        victim.Health.SetImmune(0);
        victim.Health.SetValue(0, new(killer, null, type), true);
    }
}
