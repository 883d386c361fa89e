using System.Numerics;
using Engine;
using KNet;
using Skill = Game.AbstractAbility;

namespace Game.Tests.Abilities;

/// <summary>Uses every ability with a friend beside the owner and an enemy in front.</summary>
public sealed class AbilityTests : QuayTest
{
    private readonly Dictionary<string, Skill> _learned = [];

    /// <summary>The measured effect of an ability.</summary>
    /// <param name="Hurt">Health that the enemy lost.</param>
    /// <param name="Healed">Health that the friend gained.</param>
    /// <param name="Way">Distance in metres that the owner moved.</param>
    private readonly record struct Outcome(
        int Hurt,
        int Healed,
        float Way,
        Skill Skill,
        Game.Character Owner,
        Game.Character Enemy
    )
    {
        public bool IsHidden => Owner.battleLogic.sync.IsHiddenByInvisibility;

        public bool OwnerHas(BuffData.Type type, float value) => Has(Owner, type, value);

        public bool EnemyHas(BuffData.Type type, float value) => Has(Enemy, type, value);

        private static bool Has(Game.Character who, BuffData.Type type, float value) =>
            MathF.Abs(who.buffLogic.GetBuffedValue(1, 10, type) - value) < 0.01f;
    }

    /// <param name="then">The enemy's distance in the second half, for instance to step on a mine.</param>
    private Outcome Use(string ability, float distance, float seconds, float? then)
    {
        Stand(_owner, 0);
        Stand(_enemy, distance);
        Stand(_friend, -1, 1);
        // Recent damage suspends health regeneration.
        _friend.Health.SetValue(Health / 2, new(_enemy, null, DamageType.Pistol));
        if (_learned.TryGetValue(ability, out Skill? skill))
        {
            skill.Object.IsActive = true;
            skill.ResetAmmo(_owner);
        }
        else
            _learned[ability] = skill = Learn(ability);
        App.Frame(0.03f);
        Assert.True(skill.CanUse(_owner), ability);
        skill.Use(_owner, 1);
        Run(seconds / 2);
        if (then is { } near)
            _enemy.Object.Position = Quay with { X = Quay.X + near };
        Run(seconds / 2);
        return new(
            Health - _enemy.Health.GetValue(),
            _friend.Health.GetValue() - Health / 2,
            _owner.Object.Position.X - Quay.X,
            skill,
            _owner,
            _enemy
        );
    }

    [Fact]
    public void A_leap_at_the_edge_of_the_level_stays_inside()
    {
        Skill skill = Use("HookRide", 20, 0.1f, null).Skill;
        for (int i = 0; i < 4; i++)
        {
            _owner.Object.Angles = new(0, 270, 0);
            skill.Use(_owner, 1);
            Run(0.5f);
        }
        Assert.InRange(_owner.Object.Position.X, -36, -30);
        Assert.InRange(_owner.Object.Position.Y, -0.1f, 0.1f);
    }

    [Fact]
    public void The_second_use_sets_a_packet_off()
    {
        foreach (string packet in new[] { "Parcel", "BirthdayCake" })
        {
            Skill skill = Use(packet, 3, 1, null).Skill;
            Assert.Equal(1, skill.syncData.abilityState);
            Assert.False(skill.syncData.hasCooldown);
            Assert.Equal(Health, _enemy.Health.GetValue());
            skill.Use(_owner, 1);
            Run(0.6f);
            Assert.True(skill.syncData.hasCooldown);
            Assert.InRange(Health - _enemy.Health.GetValue(), 300, 820);
            skill.Object.IsActive = false;
        }
    }

    /// <param name="layer">The layer of what he stands on; null if he falls.</param>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(8, 0)]
    [InlineData(null, 0)]
    public void Mines_and_urns_stand_on_the_ground_although_their_owner_looks_over_an_edge(
        int? layer,
        float height
    )
    {
        Stand(_owner, 8);
        _owner.Object.Position += new Vector3(0, 2, 0);
        if (layer is { } standing)
        {
            SceneObject block = new("Block") { Layer = standing, Position = Quay + new Vector3(7.2f, 1, 0) };
            block.Add<Box>().Size = new(2, 2, 3);
            Run(0.3f);
        }
        Learn("Doormat").Use(_owner, 1);
        Learn("TeaUrn").Use(_owner, 1);
        Run(1);
        ProtectiveZoneEffectArea urn = Assert.Single(
            Utils.SceneObjectUtils.FindAllObjects<ProtectiveZoneEffectArea>(),
            zone => zone.syncBool.GetValue(0)
        );
        Assert.Equal(height, urn.Object.Position.Y, 0.01f);
        Mine mine = Assert.Single(Utils.SceneObjectUtils.FindAllObjects<Mine>(), m =>
            m.Object.IsActiveInTree
        );
        Assert.Equal(height, mine.Object.Position.Y, 0.01f);
    }

    [Theory]
    [InlineData(0.1f, false)]
    [InlineData(1, true)]
    public void A_cake_on_a_barrel_drops_to_what_is_below_when_the_barrel_is_gone(float after, bool isPlanted)
    {
        SceneObject barrel = Assets.Get<SceneObject>("props/Barrel").Clone();
        Vector3 place = barrel.Position = Quay + new Vector3(1, 0.5f, 0);
        SceneObject crate = new("Crate") { Layer = 1, Position = place - new Vector3(0, 0.25f, 0) };
        crate.Add<Box>().Size = new(1, 0.5f, 1);
        Stand(_owner, 0);
        Learn("BirthdayCake").Use(_owner, 1);
        Run(after);
        Assert.Equal(isPlanted ? [1] : [], FindCakes().Select(cake => MathF.Round(cake.Position.Y, 2)));
        barrel.Destroy();
        Run(1);
        SceneObject cake = Assert.Single(FindCakes());
        Assert.InRange(Vector3.Distance(cake.Position, place), 0, 1);
        Assert.Equal(0.5f, cake.Position.Y, 0.01f);
        crate.Destroy();
        Run(0.1f);
        Assert.Equal(0, cake.Position.Y, 0.01f);

        static IEnumerable<SceneObject> FindCakes() =>
            Utils
                .SceneObjectUtils.FindAllObjects<Grenade>()
                .Select(g => g.Object)
                .Where(o => o.IsActiveInTree);
    }

    [Fact]
    public void A_mine_on_a_stall_waits_on_the_ground_when_the_stall_is_gone()
    {
        const float height = 2.4f;
        SceneObject stall = new("Stall") { Layer = 1, Position = Quay + new Vector3(1, height / 2, 0) };
        stall.Add<Box>().Size = new(4, height, 4);
        Stand(_owner, 0);
        _owner.Object.Position += new Vector3(0, height, 0);
        Learn("BearTrap").Use(_owner, 1);
        Run(3);
        Mine mine = Assert.Single(Utils.SceneObjectUtils.FindAllObjects<Mine>(), m =>
            m.Object.IsActiveInTree
        );
        Assert.Equal(height, mine.Object.Position.Y, 0.01f);
        stall.Destroy();
        Run(2);
        Assert.Equal(0, mine.Object.Position.Y, 0.01f);
        Assert.True(mine.Object.IsActive);
        Stand(_enemy, 1.4f);
        Run(0.1f);
        Assert.False(mine.Object.IsActive);
    }

    [Fact]
    public void What_an_owner_leaves_behind_ends_after_his_death()
    {
        Use("TeaUrn", 3, 1, null);
        ProtectiveZoneEffectArea zone = Assert.Single(
            Utils.SceneObjectUtils.FindAllObjects<ProtectiveZoneEffectArea>(),
            zone => zone.syncBool.GetValue(0)
        );
        _owner.Health.SetValue(0, new(_enemy, null, DamageType.Pistol));
        Run(0.1f);
        Assert.False(zone.Visuals.IsActive);
        RunUntil(() => !_owner.IsDead, 30);
        _owner.Health.SetImmune(0);

        Skill parcel = Use("Parcel", 3, 1, null).Skill;
        _owner.Health.SetValue(0, new(_enemy, null, DamageType.Pistol));
        parcel.Object.IsActive = false;
        Run(4);
        Assert.Equal(Health, _enemy.Health.GetValue());
        Run(1.5f);
        Assert.True(_enemy.Health.GetValue() < Health);
    }

    [Fact]
    public void No_effect_gives_an_invisible_enemy_away()
    {
        Stand(_enemy, 5);
        Afflict("Tar");
        _enemy.battleLogic.sync.TurnOnInvisibility(this);
        Run(0.1f);
        Afflict("Dazed");
        Assert.True(Effects().Count >= 2);
        Assert.DoesNotContain(Effects(), effect => effect.IsShown);
        _enemy.battleLogic.sync.TurnOffInvisibility(this);
        Run(0.1f);
        Assert.DoesNotContain(Effects(), effect => !effect.IsShown);

        void Afflict(string buff)
        {
            _enemy.buffLogic.ApplyBuff(
                new(AbstractEnum.GetElementValueByName<BuffIdEnum>(buff)),
                NetworkEnviroment.TimeManager.CurrentTime,
                new(_owner, null, DamageType.None)
            );
            Run(0.1f);
        }

        List<Emitter> Effects()
        {
            List<Emitter> found = [];
            _enemy.Object.GetAll(found, Search.Below);
            return found;
        }
    }

    [Fact]
    public void The_last_look_kills_once_and_ends()
    {
        _enemy.BattleEntity.isTarget = true;
        Skill skill = Use("LastLook", 8, 1, null).Skill;
        Assert.True(_owner.battleLogic.sync.IsHiddenByInvisibility);
        Assert.Equal(Health, _enemy.Health.GetValue());
        Assert.False(skill.IsSuperShotButtonDisabled);
        skill.UseSuperShot(_owner);
        Run(0.6f);
        Assert.InRange(Health - _enemy.Health.GetValue(), 1800, 2700);
        Assert.False(_owner.battleLogic.sync.IsHiddenByInvisibility);
        Assert.True(((ProjectileWeapon)_owner.weapon.PrimaryWeapon!).GetBaseDamage(_enemy.Health) < 200);
    }

    [Fact]
    public void Nobody_is_hurt_by_his_own_mine_or_grenade()
    {
        foreach (string ability in new[] { "Doormat", "Paperweight" })
        {
            Outcome outcome = ability == "Doormat" ? Use(ability, 9, 4.4f, 0.8f) : Use(ability, 2, 1, null);
            Assert.True(outcome.Hurt > 0, ability);
            Assert.Equal(Health, _owner.Health.GetValue());
            outcome.Skill.Object.IsActive = false;
        }
    }

    [Fact]
    public void No_crates_fall_on_the_old_mark_when_their_owner_falls_before_the_throw()
    {
        Outcome first = Use("CrateDrop", 10, 5, null);
        Assert.True(first.Hurt > 0);
        Stand(_enemy, 10);
        first.Skill.Use(_owner, 1);
        _owner.Health.SetValue(0, new(_enemy, null, DamageType.Pistol));
        Run(5);
        Assert.Equal(Health, _enemy.Health.GetValue());
    }

    [Fact]
    public void A_super_shot_is_not_wasted_on_an_empty_clip()
    {
        _enemy.BattleEntity.isTarget = true;
        _owner.weapon.PrimaryWeapon!.syncData.clipCapacity = 0;
        // A usual shot does about 100.
        Assert.InRange(Use("OneGoodShot", 8, 0.8f, null).Hurt, 150, 250);
    }

    /// <summary>Otherwise the ability would strengthen the shots of the other weapon, or have no use.</summary>
    [Theory]
    [InlineData("SpringClean")]
    [InlineData("LastLook")]
    public void Pressed_together_an_ability_comes_before_the_switch_of_weapons(string ability)
    {
        CharacterLogic.WeaponLogic hands = _owner.weapon;
        Skill skill = Learn(ability);
        _owner.input.ApplyActionInput(new() { switchWeapon = true });
        _owner.input.TryUseAbility(skill, null);
        Run(0.5f);
        Assert.True(skill.syncData.isActive);
        Assert.Equal(hands.PrimaryWeapon, hands.CurrentFireWeapon);
        RunUntil(() => !skill.syncData.isActive, 12);
        Run(0.1f);
        Assert.Equal(hands.SecondaryWeapon, hands.CurrentFireWeapon);
    }

    [Fact]
    public void Traits_and_buffs_bring_the_next_dash_sooner()
    {
        Assert.Equal(12, Wait(), 0.1f);
        Assets.Get<Perk>("perks/SpringHeels").ApplyPerk(_owner, PerkActivationType.CharacterInit);
        Assert.Equal(8.4f, Wait(), 0.1f);
        Use("LastBus", 20, 0.1f, null);
        Assert.Equal(3.36f, Wait(), 0.1f);

        float Wait()
        {
            Assert.True(_owner.dash.Ability!.CanUse(_owner));
            double start = Clock.Now;
            _owner.dash.Use();
            do App.Frame(0.03f);
            while (!_owner.dash.Ability.CanUse(_owner) && Clock.Now < start + 15);
            return (float)(Clock.Now - start);
        }
    }

    [Fact]
    public void Each_use_is_followed_by_the_same_wait()
    {
        Skill skill = Learn("ExitLeft");
        Assert.Equal(Wait(), Wait(), 0.1);

        double Wait()
        {
            skill.Use(_owner, 1);
            double start = Clock.Now;
            RunUntil(() => skill.CanUseAbstractAbility(_owner));
            return Clock.Now - start;
        }
    }

    [Theory]
    [InlineData("ThickSkin", true)]
    [InlineData("Dash", false)]
    public void The_quest_about_abilities_counts_them_but_no_dashes(string ability, bool isCounted)
    {
        const int Quest = 14;
        Game.Meta.Account record = Account.Instance.ToRecord();
        record.quests = [new() { id = Quest, period = QuestsPoolData.QuestPeriod.Daily }];
        Account.Instance.Init(record, true);
        Skill skill = Learn(ability);
        for (int i = 0; i < 12; i++)
            skill.Use(_owner, 1);
        BattleManager.Instance.DebugFinishBattle(_owner.GetTeamId());
        RunUntil(() => ClientManager.Instance.State != ClientState.Playing);
        Assert.Equal(isCounted, Account.Instance.IsReadyQuest(new(Quest)));
    }

    [Fact]
    public void A_dash_shakes_the_swarm_off_and_nothing_else()
    {
        Use("BugJar", 6, 0.6f, null);
        AbilityId other = new(AbstractEnum.GetElementValueByName<AbilityIdEnum>("ThickSkin"));
        BuffId row = new(AbstractEnum.GetElementValueByName<BuffIdEnum>("ThickSkin"));
        _enemy.buffLogic.ApplyAbilityGeneratedBuff(
            AbilitiesConfig.Instance.GetBuffForModification(row),
            NetworkEnviroment.TimeManager.CurrentTime,
            new(_enemy, null, DamageType.None),
            other,
            0
        );
        Assert.Equal(0.48f, _enemy.buffLogic.GetAbilityBuffedMultiplier(Received), 0.01f);
        _enemy.dash.Use();
        Assert.Equal(0.4f, _enemy.buffLogic.GetAbilityBuffedMultiplier(Received), 0.01f);
        Assert.Null(_enemy.buffLogic.GetBuff(BuffData.Family.Gas));
    }

    private const BuffData.Type Received = BuffData.Type.ReceivedDamageMultiplier;

    [Fact]
    public void Who_dies_in_a_dash_looks_ahead_and_can_be_aimed_at_in_his_next_life()
    {
        _enemy.BattleEntity.isTarget = true;
        _enemy.input.Direction = _enemy.Object.Angles.Y + 180;
        _enemy.dash.Use();
        Run(0.1f);
        Assert.False(_enemy.BattleEntity.isTarget);
        _enemy.Health.SetValue(0, new(_owner, null, DamageType.Pistol));
        Run(0.1f);
        Assert.True(_enemy.IsDead);
        RunUntil(() => !_enemy.IsDead, 30);
        float ahead = _enemy.Object.Angles.Y;
        Run(0.1f);
        Assert.Equal(0, Ease.AngleBetween(ahead, _enemy.Object.Angles.Y), 1f);
        Assert.True(_enemy.BattleEntity.isTarget);
        Assert.False(_enemy.dash.IsActive);
    }

    /// <summary>Its missiles, clouds and zones are used again the second time.</summary>
    [Fact]
    public void Each_ability_does_what_its_card_says_each_time()
    {
        UseAll("first");
        // Until the last clouds are gone.
        Run(10);
        UseAll("second");
    }

    private void UseAll(string time)
    {
        List<string> faults = [];
        Check("Paperweight", 8, 1.3f, o =>
            o.Hurt is > 300 and <= 520 && o.EnemyHas(BuffData.Type.Movement, 0.75f)
        );
        Check("LastBus", 8, 1, o =>
            o.OwnerHas(BuffData.Type.Movement, 1.3f) && o.OwnerHas(BuffData.Type.DashCooldownMultiplier, 0.4f)
        );
        Check("ThickSkin", 8, 1, o => o.OwnerHas(BuffData.Type.ReceivedDamageMultiplier, 0.4f));
        Check("TeaUrn", 3, 2.2f, o => o.Healed is 180 or 270 && o.Hurt == 0);
        Check("DoubleEspresso", 8, 1, o =>
            o.OwnerHas(BuffData.Type.Movement, 1.2f) && o.OwnerHas(BuffData.Type.FireConeMultiplier, 0.8f)
        );
        Check("CrateDrop", 10, 5, o => o.Hurt > 100);
        Check("HookRide", 20, 0.1f, o => o.Way is > 6 and < 7.6f);
        Check("HalfTime", 3, 0.3f, o => o.Healed == 1100 && o.Hurt == 0);
        Check("BodyCheck", 8, 0.3f, o => o.Way is > 5 and < 7 && o.EnemyHas(BuffData.Type.Movement, 0.5f));
        Check("DinnerGong", 4, 0.3f, o => o.Hurt == 1200);
        Check("PressureCooker", 3, 2.7f, o => o.Hurt is > 300 and < 1000);
        Check("Parasol", 8, 1, o => o.OwnerHas(BuffData.Type.ReceivedDamageMultiplier, 0.65f));
        Check("OpenFlame", 6, 1, o => o.Hurt is >= 340 and <= 410);
        Check("ExitLeft", 9, 1, o => o.IsHidden && !o.Owner.BattleEntity.isTarget);
        Check(
            "BearTrap",
            9,
            4.4f,
            o => o.Hurt is > 100 and <= 325 && o.EnemyHas(BuffData.Type.Movement, 0.5f),
            0.8f
        );
        Check("AnvilDrop", 3, 0.3f, o =>
            o.Hurt is > 250 and < 620 && o.EnemyHas(BuffData.Type.Movement, 0.5f)
        );
        Check("Pickpocket", 3, 0.3f, o => o.Hurt == 700);
        Check(
            "CableRun",
            9,
            4.4f,
            o => o.Hurt is > 150 and <= 320 && o.EnemyHas(BuffData.Type.Movement, 0.5f),
            0.8f
        );
        Check("BassDrop", 3, 0.5f, o =>
            o.Hurt is > 80 and <= 240 && o.EnemyHas(BuffData.Type.Movement, 0.75f)
        );
        Check("BugJar", 6, 0.6f, o =>
            o.Hurt is >= 180 and <= 260 && o.EnemyHas(BuffData.Type.ReceivedDamageMultiplier, 1.2f)
        );
        Check("ThePiano", 9, 2, o => o.Hurt is > 500 and <= 1100);
        Check("RomanCandle", 10, 1, o => o.Hurt is > 300 and <= 550);
        Check("Applause", 8, 1, o => o.OwnerHas(BuffData.Type.FireRate, 1.35f));
        Check("Confetti", 6, 2, o => o.Hurt > 150);
        Check("GrandFinale", 3, 4, o => o.Hurt is > 400 and < 900);
        Check("Doormat", 9, 4.4f, o => o.Hurt is > 300 and <= 560, 0.8f);
        Check("InTheSoot", 8, 2, o => o.IsHidden);
        // Makes the enemy a valid target.
        _enemy.BattleEntity.isTarget = true;
        Check("OneGoodShot", 8, 0.8f, o => o.Hurt >= 200);
        Check("Encore", 8, 0.8f, o => o.Hurt >= 200);
        Check("ThreeStrikes", 8, 1.5f, o => o.Hurt >= 250);
        Check("SpringClean", 4, 3.5f, o => o.Hurt >= 300);
        Check("Overclock", 6, 1.5f, o => o.Owner.modificators.BulletDamageMult is > 1.3f and < 1.4f);
        // Those who shoot without a target must not shoot over crouching enemies.
        _enemy.movement.sync.isCrouching = true;
        Check("Lighthouse", 8, 2, o => o.Hurt >= 400);
        _enemy.movement.sync.isCrouching = false;
        _enemy.BattleEntity.isTarget = false;
        Check("StageFog", 9, 2, o => o.EnemyHas(BuffData.Type.AimTimeMultiplier, 2.2f));
        Check("HotTar", 7, 2.5f, o => o.Hurt is > 70 and < 300 && o.EnemyHas(BuffData.Type.Movement, 0.6f));
        Check("Fumigate", 10, 3.2f, o => o.Hurt is >= 95 and <= 380);
        Check("SootTrail", 1, 3, o => o.Hurt >= 70);
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        void Check(
            string ability,
            float distance,
            float seconds,
            Func<Outcome, bool> isRight,
            float? then = null
        )
        {
            Outcome outcome = Use(ability, distance, seconds, then);
            if (!isRight(outcome))
                faults.Add(
                    $"{ability}, {time} time: hurt {outcome.Hurt}, healed {outcome.Healed}, way {outcome.Way:0.0}"
                );
            // Out of reach of what goes on for a while.
            Stand(_enemy, 29);
            RunUntil(() => !outcome.Skill.syncData.isActive, 12);
            outcome.Skill.Object.IsActive = false;
        }
    }
}
