using System.Numerics;
using Engine;
using Game.AI;
using Game.CharacterLogic;

namespace Game.Tests.Weapons;

/// <summary>An offline match with one enemy in front of the local character.</summary>
public class ShootingTests : QuayTest
{
    public ShootingTests() => _enemy.BattleEntity.isTarget = true;

    private void Face(float distance)
    {
        Stand(_owner, 0);
        Stand(_enemy, distance);
    }

    private void Act(PlayerActionInput action)
    {
        _owner.input.ApplyActionInput(action);
        App.Frame(0.03f);
    }

    [Fact]
    public void Shoots_whom_it_sees_until_the_clip_is_empty_and_reloads()
    {
        Face(6);
        AbstractWeapon gun = _owner.weapon.PrimaryWeapon!;
        _enemy.Health.SetMaxValue(60000);
        _enemy.Health.SetValue(60000, ImpactDealer.empty);
        Run(1);
        Assert.Equal(_enemy.BattleEntity, _owner.aim.sync.aimTarget);
        // 0.28 s to raise the gun, then 9.6 shots a second.
        Assert.InRange(gun.ClipCapacity - gun.syncData.clipCapacity, 6, 8);
        Assert.InRange(60000 - _enemy.Health.GetValue(), 300, 8 * 124);

        Run(2.8f);
        Assert.True(_owner.reload.sync.isReloading);
        Assert.Equal(0, gun.syncData.clipCapacity);
        Run(1.9f);
        Assert.False(_owner.reload.sync.isReloading);
        // Mira reloads a little faster than others, and then continues to fire.
        Assert.InRange(gun.syncData.clipCapacity, gun.ClipCapacity - 8, gun.ClipCapacity);
    }

    [Fact]
    public void Swaps_weapons_and_drops_a_reload_that_is_not_done()
    {
        Face(30);
        WeaponLogic hands = _owner.weapon;
        hands.PrimaryWeapon!.syncData.clipCapacity = 10;
        Act(new() { reloadWeapon = true });
        Assert.True(_owner.reload.sync.isReloading);

        Act(new() { switchWeapon = true });
        Assert.Equal(hands.SecondaryWeapon, hands.CurrentFireWeapon);
        Assert.False(_owner.reload.sync.isReloading);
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
    public void The_pistol_goes_on_reloading_in_its_holster()
    {
        Face(30);
        AbstractWeapon pistol = _owner.weapon.SecondaryWeapon!;
        Act(new() { switchWeapon = true });
        Run(1);
        pistol.syncData.clipCapacity = 1;
        Act(new() { reloadWeapon = true });
        Act(new() { switchWeapon = true });
        Assert.Equal(1, pistol.syncData.clipCapacity);
        Run(1.5f);
        Assert.Equal(pistol.ClipCapacity, pistol.syncData.clipCapacity);
    }

    [Fact]
    public void Strikes_who_stands_too_close()
    {
        Face(1.2f);
        int health = _enemy.Health.GetValue();
        Run(0.3f);
        // In less time than it takes to raise the gun.
        Assert.InRange(health - _enemy.Health.GetValue(), 360, 450);
    }

    [Fact]
    public void Rubber_bones_avoid_two_strikes_of_five()
    {
        Face(1.2f);
        _enemy.Health.SetMaxValue(60000);
        _enemy.Health.SetValue(60000, ImpactDealer.empty);
        Assets.Get<Perk>("perks/RubberBones").ApplyPerk(_enemy, PerkActivationType.CharacterInit);
        Run(0.3f);
        int hits = 0;
        _enemy.Health.onValueChanged += _ => hits++;
        for (int i = 0; i < 100; i++)
            _owner.weapon.PrimaryWeapon!.MeleeWeapon!.MakeAttack(_owner, 0);
        Assert.InRange(hits, 45, 75);
    }

    [Fact]
    public void Turns_from_what_it_has_broken_to_whoever_stands_behind()
    {
        Game.Health dome = BattleManager.GetGameModeLogic<DeathmatchGameLogic>()!.ObjectProtectingCrystal!;
        Vector3 place = dome.Object.Position - Quay;
        Stand(_owner, place.X - 4, place.Z);
        Stand(_enemy, place.X + 3, place.Z);
        Run(0.3f);
        Assert.Equal(dome.Object.Get<BattleEntity>(), _owner.aim.sync.aimTarget);
        dome.SetValue(0, new(_owner, null, DamageType.SMG));
        int before = _enemy.Health.GetValue();
        Run(1);
        Assert.Equal(_enemy.BattleEntity, _owner.aim.sync.aimTarget);
        Assert.True(_enemy.Health.GetValue() < before);
    }

    /// <summary>
    /// Whether he hits doesn't depend on the gun, nor on whether he crouched before the enemy came, raised the gun before
    /// he crouched, or has lowered it to reload.
    /// </summary>
    [Theory]
    [InlineData(1, true, true)] // Sandbags.
    [InlineData(1.1f, true, false)] // A barrel.
    [InlineData(1.2f, true, false)] // A crate.
    [InlineData(1.3f, true, false)] // A car.
    [InlineData(1.5f, false, false)] // A petrol pump.
    public void Behind_cover_everybody_hits_or_holds_his_fire(
        float height,
        bool hitsStanding,
        bool hitsCrouching
    )
    {
        SceneObject cover = new("Cover") { Layer = 1, Position = Quay + new Vector3(0.9f, height / 2, 0) };
        cover.Add<Box>().Size = new(0.8f, height, 3);
        Expect("rifle");
        _owner.input.ApplyActionInput(new() { switchWeapon = true });
        Run(1.1f);
        Expect("pistol");
        BattleManager.Player player = _owner.Player!;
        Game.Character gunner = player.avatars.First(hero =>
            hero.weapon.PrimaryWeapon!.DamageType == DamageType.HandMachineGun
        );
        _owner.SetActive(false);
        player.activeAvatar = Array.IndexOf(player.avatars, gunner);
        BattleManager.Instance.HandlePlayerRespawn(gunner, player, Quay, Quaternion.Identity);
        gunner.Health.SetImmune(0);
        Expect("machine gun");

        void Expect(string gun)
        {
            foreach (string moment in (string[])["standing", "crouching", "crouching later", "reloaded"])
            {
                Game.Character hero = BattleManager.Instance.LocalCharacter!;
                AbstractWeapon weapon = hero.weapon.ActiveWeapon!;
                bool crouches = moment != "standing";
                hero.movement.sync.isCrouching = crouches && moment != "crouching later";
                Stand(hero, 0);
                Stand(_enemy, moment == "crouching" ? 29 : 6);
                Run(0.9f);
                hero.movement.sync.isCrouching = crouches;
                Run(0.4f);
                if (moment == "reloaded")
                    weapon.syncData.clipCapacity = 0;
                RunUntil(() => weapon.syncData.clipCapacity > 0, 8);
                weapon.syncData.clipCapacity = weapon.ClipCapacity;
                Stand(hero, 0);
                Stand(_enemy, 6);
                Run(0.9f);
                bool hits = crouches ? hitsCrouching : hitsStanding;
                Assert.True(hits == _enemy.Health.GetValue() < Health, $"{gun}, {moment}: {!hits}");
                Assert.Equal(hits, weapon.syncData.clipCapacity < weapon.ClipCapacity);
            }
        }
    }

    /// <summary>If a car hid just the eyes of whoever stands behind it, he would be shot and couldn't fire back.</summary>
    [Fact]
    public void Over_a_parked_car_both_hit_each_other()
    {
        _owner.BattleEntity.isTarget = true;
        foreach (string name in (string[])["Car", "CarRed", "CarYellow"])
        {
            SceneObject car = Assets.Get<SceneObject>("props/" + name).Clone();
            car.Position = Quay + new Vector3(1.4f, 0, 0);
            Face(8);
            _enemy.input.Direction = 270;
            Run(3);
            Assert.True(_owner.Health.GetValue() < Health, $"{name} hides him");
            Assert.True(_enemy.Health.GetValue() < Health, $"behind {name} he holds his fire");
            car.DestroyNow();
        }
    }

    [Fact]
    public void Walls_hide_an_enemy()
    {
        _owner.Object.Position = new(-32, 0, 6);
        _owner.Object.Angles = new(0, 0, 0);
        _owner.input.Direction = 0;
        // Behind a container.
        _enemy.Object.Position = new(-26, 0, 16);
        Run(0.5f);
        Assert.Null(_owner.aim.sync.aimTarget);
    }

    [Fact]
    public void Nobody_sees_an_enemy_behind_a_vehicle_whom_he_cannot_aim_at()
    {
        SceneObject truck = new("Truck") { Position = Quay + new Vector3(3, 1, 0), Layer = 8 };
        truck.Add<Box>().Size = new(2, 3, 4);
        Face(6);
        Run(0.5f);
        Assert.Null(_owner.aim.sync.aimTarget);
        Assert.False(_owner.CanSee(_enemy));

        truck.DestroyNow();
        Run(0.5f);
        Assert.Equal(_enemy.BattleEntity, _owner.aim.sync.aimTarget);
        Assert.True(_owner.CanSee(_enemy));
    }
}
