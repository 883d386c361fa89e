/*
 * Has a host perform abilities and traits and checks on the client which objects, sounds and buffs
 * appear. Rows is the table of expectations: for each row whose hero is on the field, Perform asks
 * the host for the deed, collects names and buffs frame by frame and returns a fault for what was
 * missing, so that one run reports on all rows. The other tests look closer at single cases, such
 * as bullets and damage, the last shot or a dropped weapon. The callback given to Play supplies
 * the input of the player's own hero, with Rest for none.
 */
using System.Numerics;
using Engine;
using Game.CharacterLogic;
using Host;
using KNet;

namespace Game.Tests.Online;

/// <summary>Clients show what the host simulates: every effect and sound that a player would get offline.</summary>
public sealed class OnlineAbilityTests : OnlineTest
{
    /// <param name="Name">The ability or trait.</param>
    /// <param name="Seen">Expected objects; sounds begin with a tilde.</param>
    /// <param name="Signs">Expected buffs, and who has them.</param>
    /// <param name="Then">A second action half-way through.</param>
    private sealed record Row(
        string Name,
        float Distance,
        float Seconds,
        string Seen,
        string Signs = "",
        Deed.Does Does = Deed.Does.Use,
        Deed.Does? Then = null
    );

    /// <summary>
    /// Rows run in this order within one match, so a row can depend on what an earlier one left
    /// behind, as the second ThePiano does. A name in Seen may appear in either half of the row's
    /// time.
    /// </summary>
    private static readonly Row[] Rows =
    [
        new("Paperweight", 8, 1.5f, "Paperweight Globe Dazed ~Throw ~Explosion", "enemy:Dazed"),
        new("LastBus", 8, 1, "Sprint ~Buff", "me:Sprint me:QuickFeet"),
        new("ThickSkin", 8, 1, "ThickSkin ~Shield", "me:ThickSkin"),
        new("Parasol", 8, 1, "ParasolZoneGang Shelter ~Shield ~HealZone", "me:Parasol friend:Parasol"),
        new("TeaUrn", 3, 2.2f, "TeaUrnZoneGang Heal ~Heal ~HealZone", "me:TeaUrn friend:TeaUrn"),
        new(
            "DoubleEspresso",
            8,
            1,
            "Espresso ~Buff",
            "me:Espresso me:EspressoAim me:EspressoFireRate me:EspressoReload me:EspressoCone"
        ),
        new("HotTar", 7, 2.5f, "HotTar Tar Burn ~Throw ~GasCloud ~Fire", "enemy:Tar enemy:Burn"),
        new("OpenFlame", 6, 1, "FlameWave ~FireBurst", "enemy:Burn"),
        new("StageFog", 9, 2, "StageFog Blurred ~Throw ~GasCloud", "enemy:Blurred enemy:Shaky"),
        new("ExitLeft", 9, 1, "Vanish ~Vanish"),
        new(
            "BearTrap",
            9,
            4.4f,
            "BearTrap Snap Dazed ~Arm ~TrapSnap",
            "enemy:Trapped enemy:TrapMarked",
            Then: Deed.Does.Approach
        ),
        // Aims twice if it begins without a target.
        new("OneGoodShot", 8, 2.5f, "Glint SuperFlash ~Buff"),
        new("ThreeStrikes", 8, 1.5f, "Strikes SuperFlash Bleed ~Buff", "enemy:Bleed"),
        new("AnvilDrop", 3, 0.5f, "Anvil Scorch Quake ~Slam", "enemy:Quake"),
        new("Pickpocket", 3, 0.5f, "Grab Drain ~Coins ~Curse"),
        new("LastLook", 8, 1, "Vanish ~Vanish"),
        new("CableRun", 9, 4.4f, "CableRun Spark ~Arm ~Spark", "enemy:Shocked", Then: Deed.Does.Approach),
        new("BassDrop", 3, 0.5f, "Bass ~Bass", "enemy:Dazed"),
        new("BugJar", 6, 0.8f, "Swarm Bitten Marked ~Drone", "enemy:Bitten enemy:Marked enemy:Shaky"),
        new("Fumigate", 10, 3.5f, "Fumigate Fumes ~Throw ~GasCloud", "enemy:Fumes"),
        new("SpringClean", 4, 3, "Sweep Suds SuperFlash ~Buff"),
        new("ThePiano", 9, 2, "Piano ThePiano Scorch ~Throw ~RocketFlight ~Explosion"),
        // There is only one, which flies again. The scorch mark is still there.
        new("ThePiano", 9, 2, "Piano ThePiano ~Throw ~RocketFlight ~Explosion"),
        new("RomanCandle", 10, 1.5f, "RomanCandle Blast Burn ~RocketFlight ~Explosion", "enemy:Burn"),
        new("BirthdayCake", 3, 4, "BirthdayCake Cake ~Beep ~Explosion", Then: Deed.Does.Use),
        new("CrateDrop", 10, 5, "CrateDropMarker StrikePoint CrateDropBomb Crate ~Throw ~Explosion"),
        new("HookRide", 20, 0.7f, "Teleport Landing Shell ~Teleport"),
        new("Overclock", 6, 1.5f, "Overclock SuperFlash ~Buff"),
        new("Lighthouse", 8, 2, "Lamp LighthouseBeam ~Buff"),
        new("Encore", 8, 1.5f, "Encore SuperFlash ~Applause"),
        new("Applause", 8, 1, "Applause ~Applause", "me:Applause"),
        new("Confetti", 6, 2, "Confetti PartyBlast ~Throw ~Explosion"),
        new("GrandFinale", 3, 4, "Fuse PartyBlast ~Beep ~Explosion"),
        new("HalfTime", 3, 0.5f, "Whistle Heal ~Heal"),
        new("BodyCheck", 8, 0.7f, "Charge Slam Dazed Shell ~Slam", "enemy:Dazed"),
        new("DinnerGong", 4, 0.5f, "Gong ~Bass"),
        new("PressureCooker", 3, 3, "Cooking Steam Scorch ~Beep ~Explosion", "me:ThickSkin"),
        new("Doormat", 9, 4.4f, "Doormat Blast ~Arm ~Explosion", Then: Deed.Does.Approach),
        new("Parcel", 3, 2.4f, "Parcel ~Beep ~Explosion", Then: Deed.Does.Use),
        new("SootTrail", 1, 3, "Sooty ~Soot", "enemy:Sooty"),
        new("InTheSoot", 8, 2, "Vanish ~Vanish"),
        // Traits. Most of them only change stats.
        new("RoundForAll", 9, 0.7f, "Heal ~Heal", Does: Deed.Does.Reload),
        new("Captain", 9, 0.7f, "Captain", "friend:Captain", Deed.Does.Reload),
        new("CurtainRun", 9, 1, "Sprint ~Buff", Does: Deed.Does.Kill),
        new("ChainReaction", 9, 1, "Explosion Mark ~Explosion", Does: Deed.Does.Kill),
        new("Puff", 9, 1, "SootBurst", Does: Deed.Does.Die),
    ];

    public OnlineAbilityTests()
    {
        // Loads the sounds.
        Scenes.Load("LaunchData");
        Run(0.1f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(10)]
    public void Abilities_and_traits_are_seen_and_heard(int firstHero)
    {
        Join(new() { Roster = [Mira], FirstHero = firstHero });
        Play(2, Rest);
        List<string> faults = [];
        int count = 0;
        // A row is skipped if no active hero has its ability or trait, which depends on the heroes
        // in the match.
        foreach (Row row in Rows)
            if (FindActor(row.Name) is { } actor)
            {
                count++;
                // Perform is an iterator, so it is AddRange that makes it run; the deed is not
                // even staged until the result is enumerated.
                faults.AddRange(Perform(row, actor));
            }
        AssertNone(faults);
        AssertNone(Errors);
        // Guards against an empty success, as a match without any fitting actor would have no
        // faults.
        Assert.True(count >= 20, $"{count} performed");
    }

    /// <summary>
    /// Fails with the names of the abilities that have no row, so a new hero's ability needs one.
    /// An id of 0 is left out, and traits are not covered.
    /// </summary>
    [Fact]
    public void Every_ability_of_a_hero_is_among_them() =>
        Assert.Equal(
            [],
            GameDataConfig
                .Instance.heroes.SelectMany(h => new[] { h.firstAbility, h.secondAbility })
                .Where(a => a.value != 0)
                .Select(a => a.GetName())
                .Except(Rows.Select(row => row.Name))
        );

    /// <summary>Host and client both calculate the random spread, but only the host's bullets do damage.</summary>
    [Fact]
    public void Bullets_are_seen_to_end_at_whom_they_hurt()
    {
        Join(new() { Roster = [Mira], FirstHero = 6 });
        Play(2, LookAway);
        Host.Perform(new("Pickpocket", Deed.Does.Shoot, 9));
        Play(0.2f, LookAway);
        Game.Character gunner = FindActor("Pickpocket")!,
            enemy =
                Battle
                    .Characters.Where(c => c.battleLogic.sync.isActiveAvatar && !c.IsFriend(gunner))
                    .MinBy(c => Vector3.Distance(c.Object.Position, gunner.Object.Position))!;
        List<BulletTrailsSystem> trails = [];
        Scenes.FindAll(trails);
        // Both lists hold times: hurt when the enemy's health was seen to drop, hit when a streak
        // that reaches the enemy was born.
        List<double> hurt = [],
            hit = [];
        int health = enemy.Health.GetValue(),
            missed = 0;
        PlayUntil(() => enemy.IsDead, 15, Watch);
        // Streaks are judged only at an age of 0.16 seconds, so those of the last shots need some
        // time after the death.
        Play(0.4f, Watch);
        Assert.True(hit.Count > 20 && missed > 10, $"{hit.Count} hits, {missed} misses");
        Assert.Equal(hurt.Count, hit.Count);
        // The n-th loss of health belongs to the n-th hit. Health lost at 5.02 and a streak born
        // at 5.00 differ by 0.02 and pass; a loss at 5.05 would fail.
        Assert.All(hurt.Zip(hit), shot => Assert.InRange(shot.First - shot.Second, -0.06, 0.04));

        void Watch(Game.Character hero)
        {
            LookAway(hero);
            if (enemy.Health.GetValue() < health)
                hurt.Add(Clock.Real);
            health = enemy.Health.GetValue();
            foreach (BulletTrailsSystem trail in trails)
            foreach (Particle streak in trail.Object.Get<Emitter>()!.Particles)
            {
                // Each is judged once, when it would have passed the enemy.
                if (streak.Age is < 0.16f or >= 0.16f + FrameTime)
                    continue;
                Vector3 off = streak.Position - enemy.Object.Position;
                // Height is ignored. At 0.3 off in both X and Z the distance is about 0.42, a hit;
                // at 0.4 in both it is about 0.57, a miss.
                if (new Vector2(off.X, off.Z).Length() < 0.5f)
                    hit.Add(Clock.Real - streak.Age);
                else
                    missed++;
            }
        }

        // Otherwise the player's own gun would fire, too.
        static void LookAway(Game.Character _) => Session.SendInput(new() { direction = 270 }, default);
    }

    [Fact]
    public void Even_the_last_shot_of_an_ability_is_shown_as_one_of_its_shots()
    {
        Join(new() { Roster = [Mira], FirstHero = 10 });
        Play(2, Rest);
        AbstractWeapon gun = FindActor("SpringClean")!.weapon.PrimaryWeapon!;
        int shots = 0;
        // The flag is read at the moment of each shot. If it were cleared before the last one is
        // shown, the count would stop at 15.
        gun.NetworkIdentity.TriggerComponents[GameMessageType.TriggerWeaponShot]!.OnTrigger += _ =>
            shots += gun.syncData.superShotActive ? 1 : 0;
        Host.Perform(new("SpringClean", Distance: 4));
        Play(2, Rest);
        Assert.Equal(16, shots);
    }

    [Fact]
    public void Who_falls_with_a_heavy_weapon_in_his_hands_takes_it_along()
    {
        Join(new() { Roster = [Mira], FirstHero = 10 });
        Play(2, Rest);
        Host.Perform(new("ThePiano"));
        Play(0.6f, Rest);
        // Proves that the weapon was in his hands, without which its absence after the death would
        // mean nothing.
        Assert.True(IsSeen());
        Host.Perform(new("ThePiano", Deed.Does.Die));
        Play(0.3f, Rest);
        Assert.False(IsSeen());

        // Only weapons whose parent is a SetAndUseWeaponAbility count, so that other guns on the
        // field do not matter.
        static bool IsSeen() =>
            Utils
                .SceneObjectUtils.FindAllObjects<AbstractWeapon>()
                .Any(w => w.ParentAbility is SetAndUseWeaponAbility && w.Object.IsActiveInTree);
    }

    [Fact]
    public void Who_plants_on_the_run_stops_for_it()
    {
        Join(new() { Roster = [Mira], FirstHero = 18 });
        Play(2, Rest);
        AbilityLogic slot = Battle.LocalCharacter!.firstAbility;
        Assert.Equal("Doormat", slot.Ability!.Id.GetName());
        // The player keeps running throughout, so it must be the ability that makes the stop. The
        // button is held for 0.1 seconds only; the two waits after it see the ability begin and
        // end.
        Play(1, _ => Go(false));
        Play(0.1f, _ => Go(true));
        PlayUntil(() => slot.IsActive, 0.5f, _ => Go(false));
        PlayUntil(() => !slot.IsActive, 2, _ => Go(false));
        Assert.Contains(Utils.SceneObjectUtils.FindAllObjects<Mine>(), m => m.Object.IsActiveInTree);

        static void Go(bool plants) =>
            Session.SendInput(new() { speed = 1 }, new() { firstAbilityButton = plants });
    }

    [Fact]
    public void A_driver_is_seen_to_repair_his_vehicle()
    {
        // The hero's trait causes it.
        Join(
            new()
            {
                Level = "RingRoad",
                Roster = [Mira],
                FirstHero = 8,
            }
        );
        Play(2, Rest);
        DriverSeat seat = NetworkEnviroment.World.GetComponents<Controllable>()!.OfType<DriverSeat>().First();
        Host.BringTo(seat.NetworkIdentity!.objectId);
        Play(0.5f, Rest);
        Session.SendInput(default, new() { contextButton = true });
        Play(3, Rest);
        Sights sights = new();
        // Names add up over the frames, so the effect and the sound need not coincide. The input
        // keeps the vehicle driving meanwhile.
        PlayUntil(
            () =>
            {
                sights.Look();
                return sights.Names.Contains("Repair") && sights.Names.Contains("~Heal");
            },
            20,
            _ => Session.SendInput(new() { speed = 1 }, default)
        );
    }

    /// <summary>
    /// Yields at most one fault, which lists what is missing and, as a help, what was there.
    /// Additional objects or buffs are no fault, since only the expected names are looked for.
    /// </summary>
    private IEnumerable<string> Perform(Row row, Game.Character actor)
    {
        Sights sights = new();
        HashSet<string> signs = [];
        Host.Perform(new(row.Name, row.Does, row.Distance));
        Watch();
        // An approach has to get close, so it takes 0.8 instead of the row's distance; any other
        // second action keeps the distance.
        if (row.Then is { } then)
            Host.Perform(new(row.Name, then, then == Deed.Does.Approach ? 0.8f : row.Distance));
        Watch();
        string[] missing =
        [
            .. row.Seen.Split(' ').Except(sights.Names),
            .. row.Signs.Split(' ', StringSplitOptions.RemoveEmptyEntries).Except(signs),
        ];
        if (missing.Length > 0)
            yield return $"{row.Name} lacks {string.Join(' ', missing)}; there were {string.Join(' ', sights.Names)}, {string.Join(' ', signs)}";

        // Runs twice per row, each time for half of its seconds: 4.4 gives 2.2 before the second
        // action and 2.2 after it. Both halves add to the same sights and signs.
        void Watch()
        {
            double end = Clock.Real + row.Seconds / 2;
            PlayUntil(
                () =>
                {
                    sights.Look();
                    Read();
                    return Clock.Real > end;
                },
                row.Seconds,
                Rest
            );
        }

        // Buffs are named by their bearer's relation to the actor, so Burn on a foe becomes
        // enemy:Burn. This is read in every frame, because a buff can be gone before the half
        // ends, and one sighting is enough.
        void Read()
        {
            foreach (Game.Character c in Battle.Characters.Where(c => c.battleLogic.sync.isActiveAvatar))
                for (BuffData.Family family = 0; family < BuffData.Family.Count; family++)
                    if (c.buffLogic.GetBuff(family) is { } buff)
                        signs.Add(
                            $"{(c == actor ? "me" : c.IsFriend(actor) ? "friend" : "enemy")}:{buff.data.id.GetName()}"
                        );
        }
    }

    /// <summary>
    /// Compares the name with the first ability, the second and the hero's perk. The result is the
    /// first active character that fits, or null if there is none.
    /// </summary>
    private static Game.Character? FindActor(string name) =>
        Battle.Characters.FirstOrDefault(c =>
            c.battleLogic.sync.isActiveAvatar
            && (
                c.firstAbility.Ability?.Id.GetName() == name
                || c.secondAbility.Ability?.Id.GetName() == name
                || GameDataConfig.Instance.GetHero(c.GetHeroId())?.perk?.AssetName == name
            )
        );

    /// <summary>
    /// For stretches in which the player's own hero gets no input.
    /// </summary>
    private static void Rest(Game.Character _) { }
}
