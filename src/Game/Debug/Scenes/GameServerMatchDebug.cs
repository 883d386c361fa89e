using Game;
using MetaDebug;

/// <summary>Adds a camera to a game server's scene if it has none, and lists the servers.</summary>
public sealed class GameServerMatchDebug : Component
{
    private static readonly EGameServer[] Servers =
    [
        EGameServer.AWS1,
        EGameServer.AWS2,
        EGameServer.AWS3,
        EGameServer.AWS4,
    ];

    protected override void OnStart() => Object.KeepAcrossScenes();

    protected override void OnFrame()
    {
        if (!Camera.Main.Exists())
            new SceneObject("Main Camera").Add<Camera>();
    }

    public static void Draw(LinePrinter lp)
    {
        lp.Print("Game server debug.");
        lp.Print("");
        lp.StartToggleButtons(Servers.Length, 3);
        foreach (EGameServer server in Servers)
            lp.ToggleActionButton(PrelaunchScene.ServerToName(server));
    }
}
