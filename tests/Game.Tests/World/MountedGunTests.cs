using System.Numerics;
using Engine;
using Game.UI.GameScreenComponents;

namespace Game.Tests.World;

public class MountedGunTests : Field
{
    private void Act(float seconds, PlayerInput input, PlayerActionInput action = default)
    {
        for (float time = 0; time < seconds; time += 0.03f)
        {
            Hero.input.ApplyInput(input);
            Hero.input.ApplyActionInput(action);
            action = default;
            App.Frame(0.03f);
        }
    }

    private void Look(ScreenJoystick? mouse = null)
    {
        PlayerInput look = default;
        Hero.input.ModifyInput(ref look, mouse);
        Act(0.03f, look);
    }

    /// <returns>The gun's direction after the gunner has moved the mouse to the right.</returns>
    private float TurnByMouse(MachineGun gun)
    {
        ScreenJoystick mouse = new SceneObject("Mouse") { IsActive = false }.Add<ScreenJoystick>();
        for (int i = 0; i < 100; i++)
        {
            mouse.FollowMouse(new(i < 10 ? 20 : 0, 0));
            Look(mouse);
        }
        return gun.Object.Angles.Y;
    }

    [Fact]
    public void Turns_to_where_its_gunner_points_and_fires_in_bursts()
    {
        SceneObject mount = Put("vehicles/Switchboard", Middle);
        MachineGun gun = mount.GetBelow<MachineGun>()!;
        Hero.Object.Position = Middle + new Vector3(0, 0, -1.3f);
        Act(0.3f, default);
        Act(1.5f, default, new() { contextButton = true });
        Assert.Same(gun, Hero.CurrentControllable);
        Act(2, new() { direction = 90 });
        Assert.InRange(gun.Object.Angles.Y, 84, 96);
        foreach (string hand in (string[])["Left", "Right"])
            Assert.InRange(
                Vector3.Distance(
                    Hero.Object.FindBelow(hand + "Hand")!.Position,
                    mount.FindBelow(hand + "Handle")!.Position
                ),
                0,
                0.15f
            );
        // The gunner's view follows the input at once, though the gun turns more slowly.
        PlayerInput look = default;
        Hero.input.ModifyInput(ref look);
        Assert.Equal(90, look.direction, 0.01f);
        Assert.InRange(TurnByMouse(gun), 110, 180);
        Act(2, new() { direction = 90 });

        // Bots fire even with their AI switched off, so the hero must not die.
        Hero.Health.GodMode = true;
        Enemy.Object.Position = Middle + new Vector3(9, 0, 0);
        Enemy.Health.SetImmune(0);
        int before = Enemy.Health.GetValue();
        Act(1, new() { direction = 90 }, new() { firstAbilityButton = true });
        Assert.True(Enemy.Health.GetValue() < before);
        Assert.Equal(Hero, Enemy.Health.ImpactDealer.character);
        Act(0.1f, default, new() { contextButton = true });
        Act(2, default);
        Assert.Null(Hero.CurrentControllable);
    }

    [Fact]
    public void Over_a_barrel_it_aims_at_the_part_of_an_enemy_that_it_can_hit()
    {
        Put("vehicles/Switchboard", Middle);
        Hero.Health.GodMode = true;
        Hero.Object.Position = Middle + new Vector3(0, 0, -1.3f);
        Act(0.3f, default);
        Act(1.5f, default, new() { contextButton = true });
        SceneObject cover = new("Cover") { Layer = 1, Position = Middle + new Vector3(0, 0.55f, 3) };
        cover.Add<Box>().Size = new(3, 1.1f, 0.8f);
        Enemy.Object.Position = Middle + new Vector3(0, 0, 8);
        Enemy.Health.SetImmune(0);
        int before = Enemy.Health.GetValue();
        Act(1, default);
        Act(1, default, new() { firstAbilityButton = true });
        Assert.True(Enemy.Health.GetValue() < before);
    }

    [Fact]
    public void Fired_downwards_it_hits_the_enemy_and_not_its_own_mount()
    {
        SceneObject mount = Put("vehicles/Switchboard", Middle);
        Hero.Health.GodMode = true;
        Hero.controllable.EnterToControllable(
            mount.GetBelow<MachineGun>()!,
            mount.FindBelow("Entrance")!.Get<ControllableEntrance>()!
        );
        Enemy.Object.Position = Middle + new Vector3(0, 0, 2.5f);
        Enemy.movement.sync.isCrouching = true;
        Enemy.Health.SetImmune(0);
        int before = Enemy.Health.GetValue();
        Act(3, default);
        Act(1, default, new() { firstAbilityButton = true });
        Assert.True(Enemy.Health.GetValue() < before);
        Game.Health gun = mount.Get<Game.Health>()!;
        Assert.Equal(gun.GetMaxValue(), gun.GetValue());
    }

    [Fact]
    public void Tilts_to_the_nearest_enemy_and_comes_apart_in_a_blast()
    {
        SceneObject mount = Put("vehicles/Switchboard", Middle);
        MachineGun gun = mount.GetBelow<MachineGun>()!;
        SceneObject barrel = mount.FindBelow("Cradle")!;
        Hero.Health.GodMode = true;
        Hero.Object.Position = Middle + new Vector3(0, 0, -1.3f);
        Act(0.3f, default);
        Act(1.5f, default, new() { contextButton = true });
        Assert.Same(gun, Hero.CurrentControllable);
        Assert.InRange(barrel.Angles.X, -1, 1);

        Box stage = new SceneObject("Stage") { Position = Middle + new Vector3(0, 1.5f, 8) }.Add<Box>();
        stage.Size = new(2, 3, 2);
        Enemy.Object.Position = Middle + new Vector3(0, 3.05f, 8);
        Enemy.Health.SetImmune(0);
        float highest = 0;
        for (int i = 0; i < 60 && !Enemy.IsDead; i++)
        {
            Act(0.03f, default);
            highest = MathF.Max(highest, barrel.Forward.Y);
        }
        Assert.True(Enemy.IsDead);
        Assert.Equal(0.36f, highest, 0.03f);

        Explodable blast = Put("abilities/missiles/grenade", Middle + new Vector3(0, 1, 1.5f))
            .GetBelow<Explodable>()!;
        blast.Explode(Middle + new Vector3(0, 1, 1.5f), Quaternion.Identity, null);
        Act(3, default);
        Assert.Null(Hero.CurrentControllable);
        Assert.False(gun.CanEnter(Hero));
        Assert.InRange(barrel.Position.Y, -0.2f, 0.5f);
        Assert.InRange(gun.Object.Position.Y, Middle.Y - 0.1f, Middle.Y + 0.1f);

        // Destroyed by shots, it also comes off.
        SceneObject other = Put("vehicles/Switchboard", Middle + new Vector3(20, 0, 0));
        SceneObject fallen = other.FindBelow("Cradle")!;
        Act(0.3f, default);
        other.Get<Game.Health>()!.SetValue(0, new(Enemy, null, DamageType.AssaultRifle));
        Act(1.5f, default);
        Assert.InRange(fallen.Position.Y, -0.2f, 0.5f);
    }

    [Fact]
    public void Who_blows_up_a_manned_gun_has_killed_its_gunner()
    {
        SceneObject mount = Put("vehicles/Switchboard", Middle);
        Hero.Object.Position = Middle + new Vector3(0, 0, -1.3f);
        Act(0.3f, default);
        Act(1.5f, default, new() { contextButton = true });
        Assert.True(Hero.IsInsideVehicle());
        Hero.Health.SetImmune(0);
        Vector3 place = Middle + new Vector3(0, 1, 1.5f);
        Put("abilities/missiles/Paperweight", place)
            .GetBelow<Explodable>()!
            .Explode(place, Quaternion.Identity, Enemy);
        Assert.False(Hero.IsDead || mount.Get<Game.Health>()!.IsDead);
        Act(3, default);
        BattleHistory.Kill kill = Assert.Single(Battle.History.log.OfType<BattleHistory.Kill>());
        Assert.Equal((BattleManager.GetPlayer(Enemy)!.id, Hero.Player!.id), (kill.killer_id, kill.target_id));
    }

    [Fact]
    public void A_tank_drives_and_its_turret_fires_shells()
    {
        SceneObject tank = Put("vehicles/Tank", Middle + new Vector3(0, 0.3f, -20));
        TankGun gun = tank.GetBelow<TankGun>()!;
        Hero.Health.GodMode = true;
        Act(1, default);
        Assert.InRange(tank.Position.Y, -0.2f, 0.25f);
        Hero.Object.Position = Middle + new Vector3(-2.3f, 0, -20);
        Act(0.3f, default);
        Act(2, default, new() { contextButton = true });
        Assert.True(Hero.IsInsideVehicle());
        Act(3, new() { speed = 1 });
        Assert.InRange(tank.Position.Z - Middle.Z + 20, 3, 20);
        Assert.InRange(Vector3.Distance(gun.Object.Position, tank.ToWorld(new(0, 1.35f, -0.2f))), 0, 0.1f);
        Act(0.1f, default, new() { contextButton = true });
        Act(4, default);
        Assert.Null(Hero.CurrentControllable);

        Hero.Object.Position = tank.ToWorld(new(2.3f, 0, 0));
        Act(0.3f, default);
        Act(2, default, new() { contextButton = true });
        Assert.Same(gun, Hero.CurrentControllable);
        Act(3, new() { direction = 90 });
        Assert.InRange(gun.Object.Angles.Y, 84, 96);
        float aim = TurnByMouse(gun);
        Assert.InRange(aim, 110, 180);
        // It keeps this direction while the tank turns.
        Body hull = tank.Get<Body>()!;
        float before = tank.Angles.Y;
        for (int i = 0; i < 30; i++)
        {
            hull.AngularVelocity = Vector3.UnitY;
            Look();
        }
        Assert.InRange(Ease.AngleBetween(before, tank.Angles.Y), 30, 60);
        Assert.InRange(Ease.AngleBetween(aim, gun.Object.Angles.Y), -4, 4);
        Act(3, new() { direction = 90 });
        Enemy.Health.SetImmune(0);
        // The end of the barrel is inside a wall, which stops the shell.
        SceneObject wall = new("Wall") { Position = tank.Position + new Vector3(3.5f, 1.5f, 0) };
        wall.Add<Box>().Size = new(3.6f, 3, 8);
        Enemy.Object.Position = tank.Position + new Vector3(8, 0, -0.2f);
        Act(3, new() { direction = 90 }, new() { firstAbilityButton = true });
        Assert.Equal(Enemy.Health.GetMaxValue(), Enemy.Health.GetValue());
        wall.DestroyNow();

        Enemy.Object.Position = tank.Position + new Vector3(5, 0, -0.2f);
        Enemy.movement.sync.isCrouching = true;
        // The roof gun fires automatically.
        Act(0.8f, new() { direction = 90 });
        Assert.InRange(Enemy.Health.GetValue(), 1, Enemy.Health.GetMaxValue() - 1);
        Assert.Equal(DamageType.MachineGun, Enemy.Health.ImpactDealer.damageType);
        Vector3 chest = Hero.BattleEntity.GetAimTarget(0).Position;
        Assert.True(
            Physics.Line(
                chest + new Vector3(8, 0, 0),
                chest,
                GameplayConfig.Instance.projectileWeaponRaycastLayer,
                true,
                out Hit met
            )
        );
        Assert.Same(tank.Get<Game.Health>(), met.Collider.GetMaterial()!.Health);
        Act(1, new() { direction = 90 }, new() { firstAbilityButton = true });
        Assert.True(Enemy.IsDead);
        Assert.Equal(Hero, Enemy.Health.ImpactDealer.character);
        Assert.Equal(DamageType.Tank, Enemy.Health.ImpactDealer.damageType);
    }
}
