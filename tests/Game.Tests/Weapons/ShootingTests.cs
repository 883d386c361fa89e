using System.Numerics;
using Engine;
using Game.CharacterLogic;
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
        // Neither the screen nor bots steer.
        _local.Player!.forceAiControlled = true;
        foreach (BattleManager.Player player in _battle.Players)
            player.DebugDisableAi = true;
        _enemy = _battle.GetEnemies(_local.GetTeamId())[0];
        foreach (Game.Character other in NetworkEnviroment.World.GetComponents<Game.Character>()!)
            if (other != _enemy)
                other.BattleEntity.isTarget = false;
        Run(4);
    }

    public void Dispose()
    {
        Log.Written -= Note;
        ClientManager.Instance.LeaveMatch(true);
        App.Frame(0.03f);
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

    private void Act(PlayerActionInput action)
    {
        _local.input.ApplyActionInput(action);
        App.Frame(0.03f);
    }

    [Fact]
    public void Shoots_whom_it_sees_until_the_clip_is_empty_and_reloads()
    {
        Face(6);
        AbstractWeapon gun = _local.weapon.PrimaryWeapon!;
        _enemy.Health.SetMaxValue(60000);
        _enemy.Health.SetValue(60000, ImpactDealer.empty);
        Run(1);
        Assert.Equal(_enemy.BattleEntity, _local.aim.sync.aimTarget);
        // 0.28 s to raise the gun, then 9.6 shots a second.
        Assert.InRange(gun.ClipCapacity - gun.syncData.clipCapacity, 6, 8);
        Assert.InRange(60000 - _enemy.Health.GetValue(), 300, 8 * 124);

        Run(2.8f);
        Assert.True(_local.reload.sync.isReloading);
        Assert.Equal(0, gun.syncData.clipCapacity);
        Run(1.9f);
        Assert.False(_local.reload.sync.isReloading);
        // Mira reloads a little faster than others, and goes on firing.
        Assert.InRange(gun.syncData.clipCapacity, gun.ClipCapacity - 8, gun.ClipCapacity);
    }

    [Fact]
    public void Swaps_weapons_and_drops_a_reload_that_is_not_done()
    {
        Face(30);
        WeaponLogic hands = _local.weapon;
        hands.PrimaryWeapon!.syncData.clipCapacity = 10;
        Act(new() { reloadWeapon = true });
        Assert.True(_local.reload.sync.isReloading);

        Act(new() { switchWeapon = true });
        Assert.Equal(hands.SecondaryWeapon, hands.CurrentFireWeapon);
        Assert.False(_local.reload.sync.isReloading);
        Run(1);
        Assert.True(hands.SecondaryWeapon!.Object.IsActive);
        Assert.True(hands.sync.isMainWeaponSpined);
        Assert.Equal(10, hands.PrimaryWeapon.syncData.clipCapacity);

        Act(new() { switchWeapon = true });
        Run(1);
        Assert.Equal(hands.PrimaryWeapon, hands.CurrentFireWeapon);
        Assert.False(hands.SecondaryWeapon.Object.IsActive);
    }

    [Fact]
    public void Strikes_who_stands_too_close()
    {
        Face(1.2f);
        int health = _enemy.Health.GetValue();
        Run(0.3f);
        // Sooner than the gun could be raised.
        Assert.InRange(health - _enemy.Health.GetValue(), 360, 450);
    }

    [Fact]
    public void Walls_hide_an_enemy()
    {
        _local.Object.Position = new(-32, 0, 6);
        _local.Object.Angles = new(0, 0, 0);
        _local.input.Direction = 0;
        // Two rows north of a container.
        _enemy.Object.Position = new(-26, 0, 16);
        Run(0.5f);
        Assert.Null(_local.aim.sync.aimTarget);
    }
}
