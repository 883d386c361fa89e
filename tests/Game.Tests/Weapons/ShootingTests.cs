using System.Numerics;
using Engine;
using KNet;

namespace Game.Tests.Weapons;

/// <summary>An offline match in which one enemy stands before the local character.</summary>
[Collection("App")]
public class ShootingTests : IDisposable
{
    private readonly List<string> _errors = [];
    private readonly BattleManager _battle;
    private readonly Game.Character _local;
    private readonly Game.Character _enemy;

    public ShootingTests()
    {
        App.Start(new AppOptions { Seed = 1, Data = Directory.CreateTempSubdirectory("skirmaro").FullName });
        Log.Written += Note;
        ClientManager.Instance.EnterOfflineMatch(LevelsConfig.Instance.levels[0].id, TeamId.GANG, false);
        for (int i = 0; ClientManager.Instance.State != ClientState.Playing && i < 300; i++)
            App.Frame(0.03f);
        _battle = BattleManager.Instance;
        _local = _battle.LocalCharacter!;
        // The screen's input stays out of it.
        _local.Player!.forceAiControlled = true;
        _enemy = _battle.GetEnemies(_local.GetTeamId())[0];
        foreach (Game.Character other in NetworkEnviroment.World.GetComponents<Game.Character>()!)
            if (other != _local && other != _enemy)
                other.BattleEntity.isTarget = false;
        Run(4);
    }

    public void Dispose()
    {
        Log.Written -= Note;
        Assert.Empty(_errors);
    }

    private void Note(LogEntry line)
    {
        if (line.Kind >= LogKind.Error)
            _errors.Add(line.Text);
    }

    private void Run(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.03f)
            App.Frame(0.03f);
    }

    private void Face(float distance)
    {
        _local.Object.Position = new(-32, 0, 6);
        _local.Object.Angles = new(0, 90, 0);
        _local.input.Direction = 90;
        _enemy.Object.Position = _local.Object.Position + new Vector3(distance, 0, 0);
    }

    [Fact]
    public void Shoots_whom_it_sees()
    {
        Face(6);
        int rounds = _local.weapon.PrimaryWeapon!.syncData.clipCapacity;
        Run(1);
        Assert.InRange(_local.weapon.PrimaryWeapon.syncData.clipCapacity, rounds - 9, rounds - 5);
    }
}
