using System.Numerics;
using System.Reflection;
using Engine;
using KNet;

namespace Game.Tests.World;

/// <summary>An offline match in the dockyard with the bots' AI switched off, and an empty field beside the level.</summary>
public abstract class Field : GameTest
{
    protected static readonly Vector3 Middle = new(0, 0, 150);
    protected readonly BattleManager Battle;
    protected readonly Game.Character Hero;

    protected Field()
    {
        EnterDockyard();
        for (int i = 0; ClientManager.Instance.State != ClientState.Playing && i < 300; i++)
            App.Frame(0.03f);
        Battle = BattleManager.Instance;
        foreach (BattleManager.Player player in Battle.Players)
            player.DebugDisableAi = true;
        Hero = Battle.LocalCharacter!;
        Hero.Player!.forceAiControlled = true;
        Box ground = new SceneObject("Field") { Position = Middle - new Vector3(0, 0.5f, 0) }.Add<Box>();
        ground.Size = new(160, 1, 160);
    }

    protected Game.Character Enemy => Battle.Players.First(p => p.teamId != Hero.GetTeamId()).ActiveAvatar;

    protected static void Wait(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.03f)
            App.Frame(0.03f);
    }

    protected static SceneObject Put(string prefab, Vector3 place)
    {
        SceneObject made = Assets.Get<SceneObject>(prefab).Clone();
        made.Position = place;
        NetworkEnviroment.World.SpawnObject(made, made, null);
        NetworkEnviroment.World.Prepare();
        return made;
    }

    protected static void Set(object o, string field, object? value)
    {
        Type? type = o.GetType();
        FieldInfo? found;
        while (
            (
                found = type!.GetField(
                    field,
                    BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public
                )
            ) == null
        )
            type = type.BaseType;
        found.SetValue(o, value);
    }
}
