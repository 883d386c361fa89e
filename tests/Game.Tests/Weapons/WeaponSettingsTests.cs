using Engine;
using KNet;

namespace Game.Tests.Weapons;

public class WeaponSettingsTests : GameTest
{
    [Fact]
    public void Postures_blend_by_their_weights_once_a_tick()
    {
        NetworkEnviroment.Init(NetworkType.Offline, new());
        SceneObject hero = new("Hero");
        hero.Add<BattleEntity>();
        hero.Add<Game.Health>();
        hero.Add<Game.CharacterLogic.MovementLogic>();
        hero.Add<Game.CharacterLogic.AimLogic>();
        hero.Add<Game.CharacterLogic.ModificatorsLogic>();
        Game.Character owner = hero.Add<Game.Character>();
        AbstractWeapon gun = GameDataConfig.Instance.GetWeapon(7)!.asset!.Clone();
        float run = gun.RunSettings.runSpeedMult = 1,
            stay = gun.StaySettings.runSpeedMult = 0.6f,
            crouch = gun.CrouchSettings.runSpeedMult = 0.4f;

        Assert.Equal(run, Speed(1, 0, 0));
        Assert.Equal((run + stay) / 2, Speed(0.5f, 0.5f, 0), 4);
        Assert.Equal((stay + crouch) / 2, Speed(0, 0.5f, 0.5f), 4);
        float last = Speed(0, 0, 1);
        Assert.Equal(crouch, last);
        // The value is computed once per tick.
        owner.movement.sync.runPower = 1;
        Assert.Equal(last, gun.GetSettings(owner)!.runSpeedMult);
        NetworkEnviroment.Shutdown();

        float Speed(float running, float standing, float crouching)
        {
            NetworkEnviroment.TimeManager.CurrentTime += 15;
            (owner.movement.sync.runPower, owner.movement.sync.stayPower) = (running, standing);
            owner.movement.sync.crouchPower = crouching;
            return gun.GetSettings(owner)!.runSpeedMult;
        }
    }

    [Fact]
    public void Levels_add_up_to_the_power_of_the_table()
    {
        WeaponData clerk = GameDataConfig.Instance.GetWeapon(7)!;
        Assert.Equal(124, AbstractWeapon.GetPowerModifierSumFromUpgrades(clerk, 1, false));
        Assert.Equal(171, AbstractWeapon.GetPowerModifierSumFromUpgrades(clerk, 20, false));
        Assert.Equal(450, AbstractWeapon.GetPowerModifierSumFromUpgrades(clerk, 1, true));
        // 30 rounds take 3.125 s, reloading takes 1.9 s.
        Assert.Equal(30 * 124 / (30 / 9.6f + 1.9f), WeaponData.GetDps(clerk.id, 1), 0.1f);
        Assert.Equal(0, WeaponData.GetDps(clerk.id, 0));
    }

    [Fact]
    public void A_higher_level_means_more_damage_in_battle()
    {
        WeaponData clerk = GameDataConfig.Instance.GetWeapon(7)!;
        Account.Instance.GetWeapon(clerk.id).level = 2;
        EnterDockyard();
        RunUntil(() => ClientManager.Instance.State == ClientState.Playing);
        Game.Character hero = BattleManager.Instance.LocalCharacter!;
        float damage = ((ProjectileWeapon)hero.weapon.PrimaryWeapon!).GetBaseDamage(hero.Health);
        Assert.True(damage > clerk.upgrades[0].powerModifier);
    }
}
