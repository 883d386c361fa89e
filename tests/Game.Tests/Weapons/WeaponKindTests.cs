using System.Numerics;
using Engine;
using KNet;

namespace Game.Tests.Weapons;

/// <summary>Rare weapon types. For those that no hero has yet, the test adds the content.</summary>
public sealed class WeaponKindTests()
    : QuayTest([.. Prefabs.Select(p => ($"prefabs/trial/{p.Key}.xml", p.Value))])
{
    private const string Postures =
        """trigger="#" characterRunSettings="#Settings" characterStaySettings="#Settings" characterCrouchSettings="#Settings" """;

    private static readonly Dictionary<string, string> Prefabs = new()
    {
        ["shell"] = """
            <Use prefab="abilities/missiles/missile" radius="2">
              <RPGGrenade explodable="#" Force="60" /><Sphere radius="0.2" isTrigger="true" /><Explodable damage="400" />
            </Use>
            """,
        ["twin"] = Weapon(
            """<TwoMissilesWeapon missileTemplate="trial/shell" roots="#Left, #Right" """,
            """throwForce="0 100 800" """,
            """<Object name="Left" position="-0.2 1.2 0.5" /><Object name="Right" position="0.2 1.2 0.5" />"""
        ),
        ["mortar"] = Weapon(
            """<GrenateRPGWeapon missileTemplate="abilities/missiles/Paperweight" TargetDistance="9" """,
            """throwStartPoint="0 1.2 0.5" """
        ),
        ["line"] = Weapon(
            """<AirStrikeWeapon missileTemplate="abilities/missiles/CrateDropBomb" targetEffectTemplate="abilities/missiles/StrikePoint" castMask="Level" """,
            """throwStartPoint="0 0.5 4" delay="0.2" fireLockTime="0.3" """
        ),
        ["adrenaline"] = Weapon("""<AdrenalineWeapon buffId="Sprint" """),
        ["trigger"] = Weapon("<MissileDetonatorWeapon "),
        ["battery"] = Weapon(
            """<ProxyWeapon weapons="#Slow, #Quick" """,
            "",
            """
            <Use prefab="weapons/Deadline" name="Slow" position="0 1.1 0" />
            <Use prefab="weapons/Clerk" name="Quick" position="0 1.1 0" />
            """
        ),
        ["staged"] = """
            <Object><NetworkIdentity /><TriggerExplodableComponent /><CutsceneGrenade activationTime="1" />
              <AirstrikeExplodable damage="400" radius="3" castRadius="3" />
            </Object>
            """,
        ["charge"] = """
            <Object><TimeVraper EffectTime="0.5" /><HitGroundChild chargeEffects="#" /><Emitter playsAtOnce="false" /></Object>
            """,
    };

    private static string Weapon(string kind, string settings = "", string parts = "") =>
        $"""
            <Object>
              <NetworkIdentity rename="false" reservedIdsCount="6" /><SyncAbstractWeaponComponent /><TriggerWeaponShotComponent />
              {kind} {Postures} />
              <Object name="Settings"><MissileWeaponSettings {settings} /></Object>
              {parts}
            </Object>
            """;

    private int Hurt => Health - _enemy.Health.GetValue();

    private AbstractWeapon Take(string prefab, float distance)
    {
        Stand(_owner, 0);
        Stand(_enemy, distance);
        WeaponId row = new(AbstractEnum.GetElementValueByName<WeaponIdEnum>("Paperweight"));
        GameDataConfig.Instance.GetWeapon(row)!.asset = Assets.Get<AbstractWeapon>(prefab);
        int id = GetFreeIds();
        AbstractWeapon weapon = AbstractWeapon.Spawn(
            this,
            _owner,
            null,
            row,
            0,
            default,
            ref id,
            [],
            null,
            false
        )!;
        weapon.Object.Position = _owner.Object.Position;
        weapon.Object.Rotation = _owner.Object.Rotation;
        Run(0.1f);
        return weapon;
    }

    private void Fire(AbstractWeapon weapon, float seconds)
    {
        weapon.Attack(_owner, NetworkEnviroment.TimeManager.CurrentTime);
        Run(seconds);
    }

    [Fact]
    public void Missiles_reach_whom_they_are_meant_for_and_spare_who_stands_nearer()
    {
        foreach ((string prefab, int reach) in new[] { ("twin", 8), ("mortar", 10), ("line", 7) })
        {
            Fire(Take("trial/" + prefab, reach), 2);
            Assert.True(Hurt > 300, $"{prefab} hurt {Hurt}");
            Assert.Equal(Health, _owner.Health.GetValue());
        }
        Fire(Take("trial/mortar", 4), 2);
        Assert.Equal(0, Hurt);
    }

    [Fact]
    public void Rockets_hit_their_target_near_and_far_whether_it_stands_or_crouches()
    {
        foreach (bool crouches in (bool[])[false, true])
        foreach (float distance in (float[])[3, 4.5f, 6, 9, 13])
        {
            AbstractWeapon launcher = Take("weapons/Bonus", distance);
            _enemy.movement.sync.isCrouching = crouches;
            Run(0.3f);
            _owner.aim.sync.aimTarget = _enemy.BattleEntity;
            _owner.aim.AimTarget = _enemy.BattleEntity.GetAimTarget(0).Position;
            Fire(launcher, 1);
            // It explodes where it hits him, so that he gets nearly all the damage.
            Assert.True(Hurt > 400, $"{distance} m, {(crouches ? "crouching" : "standing")}: {Hurt}");
        }
    }

    [Fact]
    public void Missiles_hit_a_thin_wall_that_the_thrower_touches()
    {
        SceneObject wall = new("Wall") { Position = Quay + new Vector3(0.5f, 1.5f, 0) };
        wall.Add<Box>().Size = new(0.25f, 3, 4);
        foreach (string prefab in new[] { "abilities/weapons/ThePiano", "weapons/Bonus", "trial/mortar" })
        {
            Fire(Take(prefab, 9), 2);
            Assert.True(Hurt == 0, prefab);
        }
    }

    [Fact]
    public void A_shotgun_is_reloaded_faster_if_few_shells_are_missing()
    {
        AbstractWeapon gun = Take("weapons/Complaint", 9);
        _owner.weapon.SetMustUseWeapon(gun, false, -1, false);
        Run(0.1f);
        Assert.Equal(Reload(0) / 2, Reload(gun.ClipCapacity / 2), 0.1f);

        float Reload(int left)
        {
            gun.syncData.clipCapacity = left;
            _owner.reload.StartReload(true);
            double start = Clock.Now;
            RunUntil(() => gun.syncData.clipCapacity == gun.ClipCapacity, 5);
            return (float)(Clock.Now - start);
        }
    }

    [Fact]
    public void Each_flare_sets_its_target_alight()
    {
        AbstractWeapon flare = Take("weapons/ExitSign", 4);
        flare.Object.Position += Vector3.UnitY;
        for (int i = 0; i < 2; i++)
        {
            Fire(flare, 0.1f);
            int hit = Hurt;
            Assert.True(_enemy.buffLogic.HasBuff());
            Run(3.5f);
            Assert.InRange(Hurt - hit, 250, 450);
        }
    }

    [Fact]
    public void Special_weapons_buff_their_owner_and_set_missiles_off()
    {
        Fire(Take("trial/adrenaline", 9), 0.4f);
        Assert.Equal(1.3f, _owner.buffLogic.GetBuffedValue(1, 10, BuffData.Type.Movement), 0.01f);

        MissileWeapon planter = (MissileWeapon)Take("abilities/weapons/Parcel", 2);
        Fire(planter, 0.1f);
        MissileDetonatorWeapon trigger = (MissileDetonatorWeapon)Take("trial/trigger", 2);
        trigger.DetonationTarget = planter.GetActiveMissile();
        Fire(trigger, 0.03f);
        Assert.InRange(Hurt, 300, 800);
    }

    [Fact]
    public void Guns_that_are_used_as_one_keep_their_own_rates()
    {
        ProxyWeapon battery = (ProxyWeapon)Take("trial/battery", 6);
        for (int i = 0; i < 40; i++)
            Fire(battery, 0.03f);
        int[] shots = [.. battery.Weapons.Select(gun => gun.ClipCapacity - gun.syncData.clipCapacity)];
        Assert.Equal(2, shots[0]);
        Assert.InRange(shots[1], 10, 12);
        Assert.True(Hurt > 0);
    }

    [Fact]
    public void What_a_scene_switches_on_goes_off_and_away_by_itself()
    {
        Stand(_enemy, 9);
        Assets.Get<SceneObject>("trial/staged").Clone().Position = _enemy.Object.Position;
        SceneObject charge = Assets.Get<SceneObject>("trial/charge").Clone();
        Run(0.3f);
        Assert.True(charge.Get<Emitter>()!.IsPlaying);
        Assert.Equal(0, Hurt);
        Run(0.9f);
        Assert.False(charge.Exists());
        Assert.InRange(Hurt, 300, 400);
    }
}
