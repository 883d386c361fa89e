using System.Numerics;
using Engine;
using KNet;

namespace Game.Tests.Session;

/// <summary>However a hero has died, nothing of it lasts into his next life.</summary>
public sealed class EveryLifeTests : GameTest
{
    private static Game.Character Hero => BattleManager.Instance.LocalCharacter!;

    private void Enter(string name)
    {
        HeroData hero = GameDataConfig.Instance.heroes.First(hero => hero.id.GetName() == name);
        Game.Meta.Account record = Account.Instance.ToRecord();
        record.presets[0] = new()
        {
            heroId = hero.id.value,
            primaryWeaponId = hero.firstWeapon.value,
            secondaryWeaponId = hero.secondWeapon.value,
            firstAbilityId = hero.firstAbility.value,
            secondAbilityId = hero.secondAbility.value,
        };
        Account.Instance.Init(record, true);
        EnterDockyard();
        RunUntil(() => ClientManager.Instance.State == ClientState.Playing);
        foreach (BattleManager.Player player in BattleManager.Instance.Players)
            player.DebugDisableAi = true;
        Run(5);
    }

    private void DieAndReturn()
    {
        Hero.Health.SetValue(0, ImpactDealer.Physics, true);
        Run(0.1f);
        RunUntil(() => BattleManager.Instance.IsLocalPlayerAlive);
        Run(5);
    }

    private static void Press(PlayerActionInput buttons, float seconds)
    {
        Hero.input.ApplyActionInput(buttons);
        Run(seconds);
    }

    private static string DescribeHero() =>
        string.Join(
            '\n',
            Describe(Hero.Object),
            Describe(Hero.weapon.PrimaryWeapon!.Object),
            Describe(Hero.weapon.SecondaryWeapon!.Object),
            Describe(Hero.firstAbility.Ability!.Object),
            Describe(Hero.secondAbility.Ability!.Object)
        );

    private static string Describe(SceneObject part)
    {
        List<AbstractSyncComponent> states = [];
        part.GetAll(states, Search.Here);
        return string.Join(
            '\n',
            states.Where(state => state is not SyncTransformComponent).Select(DescribeState)
        );
    }

    [Fact]
    public void The_hero_begins_as_he_did_at_first()
    {
        Enter("Vanta");
        string first = DescribeHero();
        foreach (float time in (float[])[0.1f, 0.5f, 2])
        {
            Hero.weapon.PrimaryWeapon!.syncData.clipCapacity--;
            Press(new() { switchWeapon = true, crouchButton = true }, 1);
            Press(new() { secondAbilityButton = true }, time);
            DieAndReturn();
            Assert.Equal(first, DescribeHero());
        }
    }

    [Fact]
    public void Who_dies_while_his_shots_are_stronger_returns_with_ordinary_ones()
    {
        Enter("Lumo");
        float usual = Hero.modificators.BulletDamageMult;
        Press(new() { firstAbilityButton = true }, 0);
        RunUntil(() => Hero.modificators.BulletDamageMult > usual, 3);
        DieAndReturn();
        Assert.Equal(usual, Hero.modificators.BulletDamageMult);
    }

    [Fact]
    public void A_mine_is_not_planted_where_its_owner_died()
    {
        Enter("Tuvek");
        Press(new() { firstAbilityButton = true }, 0.1f);
        DieAndReturn();
        // Where there is no ground in front of the hero.
        SceneObject roof = new("Roof") { Layer = 1, Position = new(-32, 1.5f, 6) };
        roof.Add<Box>().Size = new(3, 3, 3);
        Hero.Object.Position = new(-32, 3, 7);
        Run(0.5f);
        Press(new() { firstAbilityButton = true }, 1);
        AbstractMissile mine = Scenes.Find<AbstractMissile>()!;
        Vector3 way = mine.Object.Position - Hero.Object.Position;
        Assert.InRange(new Vector2(way.X, way.Z).Length(), 0, 2);
    }
}
