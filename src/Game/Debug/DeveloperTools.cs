using Game.UI2;

namespace Game;

/// <summary>Creates the developers' tools that no scene contains. Does nothing unless developer mode is on.</summary>
public static class DeveloperTools
{
    /// <summary>Called after the screens have been created.</summary>
    public static void Open()
    {
        if (UIManager.EnableDebugFPS)
            new SceneObject(nameof(HudFpsMeter)).Add<HudFpsMeter>();
        if (!UIManager.EnableDebugUI)
            return;
        MainMenuDebugButtons.Instance.Init();
        DebugHUD.Instance.Init();
        MetaDisconnectDebug.Instance.Init();
        SceneObject meters = new("DebugMeters");
        meters.Add<HudVersionDisplay>();
        meters.KeepAcrossScenes();
        new SceneObject(nameof(HudPingMeter)).Add<HudPingMeter>();
    }

    /// <summary>Loads a test scene in developer mode, which its panels need.</summary>
    public static void OpenScene(string name)
    {
        UIManager.EnableDebugUI = true;
        Scenes.Load(name);
    }

    /// <summary>Starts an offline match against bots in any scene with a battle.</summary>
    /// <returns>False unless the player is in the menus.</returns>
    public static bool StartTestMatch(string scene)
    {
        if (
            UIManager.Instance.OrNull() is not { } screens
            || ClientManager.Instance.State != ClientState.Idle
        )
            return false;
        LevelId level = Array.Find(LevelsConfig.Instance.levels, known => known.sceneName == scene)?.id
            ?? new(1);
        screens.ActivateGameScreen();
        ClientManager.Instance.EnterOfflineMatchWithCustomScene(level, scene, TeamId.GANG, false);
        return true;
    }

    /// <summary>Called at the start of each battle.</summary>
    public static void OpenBattle()
    {
        if (!UIManager.EnableDebugUI)
            return;
        DebugHUD.Instance.Init();
        DebugManager.Instance.Init();
    }
}
