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

    /// <summary>With each battle.</summary>
    public static void OpenBattle()
    {
        if (!UIManager.EnableDebugUI)
            return;
        DebugHUD.Instance.Init();
        DebugManager.Instance.Init();
    }
}
