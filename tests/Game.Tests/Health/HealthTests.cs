/*
 * Exercises health, buffs and regeneration on three bare characters, without a level or visuals.
 * xUnit builds the class anew for each test, so the constructor and Dispose open and close the
 * offline network around each one. The network clock, in milliseconds, is moved by hand through
 * Now: adding to it only lets time pass, while Steps also updates buffs and regeneration. Damage
 * goes through Hurt and buffs through Give, and the tests then read the health or the buffed
 * value.
 */
using Engine;
using Game.CharacterLogic;
using KNet;

namespace Game.Tests.Health;

using Character = Game.Character;

public class HealthTests : GameTest
{
    private readonly Character _mira,
        _otto,
        _ally;

    public HealthTests()
    {
        NetworkEnviroment.Init(NetworkType.Offline, new());
        Now = 100_000;
        _mira = Person("Mira", TeamId.GANG);
        _ally = Person("Ally", TeamId.GANG);
        _otto = Person("Otto", TeamId.SWAT);
    }

    public override void Dispose()
    {
        NetworkEnviroment.Shutdown();
        base.Dispose();
    }

    /// <summary>
    /// Immunity, buffs and the time since a hit are measured against this clock, which these tests
    /// advance themselves.
    /// </summary>
    private static int Now
    {
        get => NetworkEnviroment.TimeManager.CurrentTime;
        set => NetworkEnviroment.TimeManager.CurrentTime = value;
    }

    /// <summary>
    /// Character comes last, after the components it works with. Revive follows SetMaxValue because
    /// it fills the health up to the maximum.
    /// </summary>
    private static Character Person(string name, TeamId team)
    {
        SceneObject at = new(name);
        at.Add<BattleEntity>().teamId = team;
        at.Add<Game.Health>();
        at.Add<BuffsLogic>();
        at.Add<HealthLogic>();
        at.Add<ModificatorsLogic>();
        Character person = at.Add<Character>();
        person.Health.SetMaxValue(1000);
        person.Health.Revive();
        return person;
    }

    /// <summary>
    /// Runs in steps of 15 ms and may end slightly late: 2.9 s becomes 194 steps, or 2910 ms.
    /// </summary>
    private static void Steps(Character person, float seconds)
    {
        for (int end = Now + (int)(seconds * 1000); Now < end; )
        {
            Now += 15;
            person.buffLogic.ServerUpdate(false);
            person.healthRegeneration.ServerUpdate(false);
        }
    }

    /// <summary>
    /// SetValue takes the new health, not the loss, so the damage is subtracted first; a result
    /// below zero is left for it to handle.
    /// </summary>
    private static void Hurt(Character who, int damage, ImpactDealer dealer, bool force = false) =>
        who.Health.SetValue(who.Health.GetValue() - damage, dealer, force);

    private static BuffData Buff(BuffData.Type type, BuffData.Family family, float mult = 1) =>
        new()
        {
            type = type,
            family = family,
            mult = mult,
            duration = 5,
        };

    /// <summary>
    /// Buffs meant to act side by side are given different indexes. Without a giver, the dealer
    /// holds no character.
    /// </summary>
    private static void Give(Character who, BuffData buff, int index = 0, Character? from = null) =>
        who.buffLogic.ApplyAbilityGeneratedBuff(buff, Now, new(from, null, 0), new(1), index);

    [Fact]
    public void Damage_is_told_in_order_and_ends_in_one_death()
    {
        List<string> told = [];
        Game.Health health = _mira.Health;
        // This event comes before the new value is in place: the first hit reports 1000, and only
        // then the change of 400.
        health.onHealthUpdate += () => told.Add($"update {health.GetValue()}");
        health.onValueChanged += c => told.Add($"changed {c.delta} {health.IsDead}");
        health.onDeath += d => told.Add($"death {health.IsDead} {d.assists.ContainsKey(_otto)}");
        Hurt(_mira, 400, new(_otto, null, DamageType.SMG));
        Hurt(_mira, 700, new(_ally, null, DamageType.RPG));
        // The victim is already dead, so neither this hit nor the forced value after it raises an
        // event.
        Hurt(_mira, 700, new(_ally, null, DamageType.RPG));
        health.SetValue(500, ImpactDealer.empty, true);
        // The second hit of 700 finds only 600 left and reports that. Death is told last, when
        // IsDead has become true, and _otto counts as an assistant for the earlier hit although
        // _ally struck the last blow.
        Assert.Equal(
            ["update 1000", "changed 400 False", "update 600", "changed 600 False", "death True True"],
            told
        );
        Assert.Equal(_ally, health.ImpactDealer.character);
        Now += 250;
        Assert.Equal(250, health.GetTimeSinceLastDamagedByMs(_otto));
        health.Revive();
        Assert.Equal((1000, false), (health.GetValue(), health.IsDead));
    }

    [Fact]
    public void Gods_and_the_immune_are_spared()
    {
        Game.Health health = _mira.Health;
        health.GodMode = true;
        Hurt(_mira, 100, ImpactDealer.Physics);
        Assert.Equal(1000, health.GetValue());
        // Force gets past GodMode but not past the immunity tested below.
        Hurt(_mira, 100, ImpactDealer.Physics, true);
        Assert.Equal(900, health.GetValue());
        health.GodMode = false;
        health.SetImmune(2);
        Hurt(_mira, 100, ImpactDealer.Physics, true);
        Assert.Equal(900, health.GetValue());
        // Immunity is over at exactly 2000 ms, not one step later.
        Now += 2000;
        Hurt(_mira, 100, ImpactDealer.Physics);
        Assert.Equal(800, health.GetValue());
    }

    [Fact]
    public void Health_comes_back_three_seconds_after_the_last_hit()
    {
        Hurt(_mira, 600, ImpactDealer.Physics);
        Steps(_mira, 2.9f);
        Assert.Equal(400, _mira.Health.GetValue());
        // Just over one second of healing has passed by now and restores 160 to 172 points; the
        // remaining 4 s are enough to fill up, and the value stops at the maximum.
        Steps(_mira, 1.1f);
        Assert.InRange(_mira.Health.GetValue(), 560, 572);
        Steps(_mira, 4);
        Assert.Equal(1000, _mira.Health.GetValue());
    }

    /// <summary>
    /// For SMG both buffs count: 10 * 1.5 = 15, and the caster buff of 20 works as 20 percent more,
    /// giving 18. MottleBugs takes only the first, and Vehicle takes neither.
    /// </summary>
    [Theory]
    [InlineData(DamageType.SMG, 18)]
    [InlineData(DamageType.MottleBugs, 15)]
    [InlineData(DamageType.Vehicle, 10)]
    public void Buffs_change_damage_of_weapons_only(DamageType type, int expected)
    {
        Give(_mira, Buff(BuffData.Type.ReceivedDamageMultiplier, BuffData.Family.Slowdown, 1.5f));
        BuffData caster = Buff(BuffData.Type.ReceivedDamageMultiplierForCaster, BuffData.Family.Gas, 20);
        // This buff is tied to its giver, so _otto both gives it and deals the damage.
        Give(_mira, caster, 1, _otto);
        Hurt(_mira, 10, new(_otto, null, type));
        Assert.Equal(1000 - expected, _mira.Health.GetValue());
    }

    [Fact]
    public void Of_a_family_the_strongest_counts_and_families_multiply()
    {
        BuffData strong = Buff(BuffData.Type.Movement, BuffData.Family.Slowdown, 2);
        strong.priority = 5;
        strong.duration = 1;
        strong.add = 1;
        BuffData weak = Buff(BuffData.Type.Movement, BuffData.Family.Slowdown, 3);
        weak.priority = 2;
        Give(_mira, weak, 0);
        // Priority decides within a family, not the multiplier: 5 beats 2 although the weak buff
        // multiplies by 3.
        Give(_mira, strong, 1);
        Give(_mira, Buff(BuffData.Type.Movement, BuffData.Family.Adrenaline, 1.5f), 2);
        // The addition comes before the multiplier, then the other family multiplies: (10 + 1) * 2
        // * 1.5 = 33.
        Assert.Equal(33, _mira.buffLogic.GetBuffedValue(10, 100, BuffData.Type.Movement));
        // Outlasts the strong buff of 1 s but not the others of 5 s, so the weak one takes over:
        // 10 * 3 * 1.5 = 45.
        Steps(_mira, 1.1f);
        Assert.Equal(45, _mira.buffLogic.GetBuffedValue(10, 100, BuffData.Type.Movement));
        _mira.modificators.permanentBuffImmunity[BuffData.Family.Gas] = true;
        // A multiplier of 0 would bring the value to 0 if it took hold. This one is stopped by the
        // immunity to its family, the next because _ally is no enemy.
        Give(_mira, Buff(BuffData.Type.Movement, BuffData.Family.Gas, 0), 3);
        BuffData curse = Buff(BuffData.Type.Movement, BuffData.Family.Radiation, 0);
        curse.applyOnlyOnEnemies = true;
        Give(_mira, curse, 4, _ally);
        Assert.Equal(45, _mira.buffLogic.GetBuffedValue(10, 100, BuffData.Type.Movement));
    }

    [Fact]
    public void Burning_hurts_once_a_second_in_the_name_of_who_lit_it()
    {
        BuffData burn = Buff(BuffData.Type.Health, BuffData.Family.Radiation);
        burn.modificationType = BuffData.ModificationType.PeriodicAbsoluteAdd;
        burn.periodicAbsoluteAdd = -70;
        burn.duration = 3;
        burn.DamageType = DamageType.FireWave;
        Give(_mira, burn, 0, _otto);
        // The first loss comes after a full second, not at once, so 2.5 s hold two of them: 1000 -
        // 2 * 70 = 860.
        Steps(_mira, 2.5f);
        Assert.Equal(860, _mira.Health.GetValue());
        Assert.Equal(
            (_otto, DamageType.FireWave),
            (_mira.Health.ImpactDealer.character, _mira.Health.ImpactDealer.damageType)
        );
    }

    [Fact]
    public void Every_kind_of_target_takes_its_own_damage()
    {
        DamageSettings damage = new()
        {
            defaultDamage = new() { value = 15, isAbsolute = true },
            carDamage = new() { value = 7 },
        };
        // A character takes defaultDamage, not carDamage. The result is 15 percent of its 1000
        // health, not 15 points.
        Assert.Equal(150, damage.GetDamage(_mira.Health));
        Assert.True(DamageType.MainWeaponNew.IsPrimaryWeapon() && DamageType.MainWeaponNew.IsExplosive());
        Assert.False(DamageType.GasGrenade.IsExplosive() || DamageType.WeaponFinish.IsWeapon());
    }
}
