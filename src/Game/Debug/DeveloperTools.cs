using Game.UI2;

namespace Game;

/// <summary>Brings the tools along that no scene holds. Without the developers' switch there are none.</summary>
public static class DeveloperTools
{
    /// <summary>Once the screens are there.</summary>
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

    /// <summary>A test scene, with the switch on that its panels need.</summary>
    public static void OpenScene(string name)
    {
        UIManager.EnableDebugUI = true;
        Scenes.Load(name);
    }

    /// <summary>Against bots, in any scene that holds a battle.</summary>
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

    /// <summary>With each battle.</summary>
    public static void OpenBattle()
    {
        if (!UIManager.EnableDebugUI)
            return;
        DebugHUD.Instance.Init();
        DebugManager.Instance.Init();
    }
}
