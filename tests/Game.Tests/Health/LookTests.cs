/*
 * Plays a real match with a window, because team colours, ragdolls and hero meshes need rendering.
 * The single test is one long sequence: it waits for the match and the skins, compares the
 * colours, kills an enemy, watches the body fall and then applies a perk around that body. Later
 * steps rely on the earlier ones, above all on the dead enemy.
 */
using System.Numerics;
using Engine;

namespace Game.Tests.Health;

using Character = Game.Character;

public sealed class LookTests : GameTest
{
    /// <summary>
    /// The condition is checked before each frame, so one that already holds costs no frame. The
    /// limit counts game time, not real time.
    /// </summary>
    private static void Run(Func<bool> until, float seconds)
    {
        for (float time = 0; !until(); time += 0.03f)
        {
            Assert.True(time < seconds, "took too long");
            App.Frame(0.03f);
        }
    }

    [Fact]
    public void Sides_are_told_apart_and_the_beaten_fall_where_they_stood()
    {
        // Replaces the game begun by the base class, which has no window.
        Start(new() { Desktop = new TestDesktop() });
        EnterDockyard();
        Run(() => ClientManager.Instance.State == ClientState.Playing, 20);
        BattleManager battle = BattleManager.Instance;
        Character me = battle.LocalCharacter!;
        // One hero leaves only a cloud.
        Character enemy = battle.Characters.First(c =>
            c.battleLogic.sync.isActiveAvatar && c.GetTeamId() != me.GetTeamId() && c.visual.Ragdoll != null
        );
        Run(() => me.visual.HeroSkin?.mesh != null && enemy.visual.HeroSkin?.mesh != null, 5);
        App.Frame(0.03f);
        App.Frame(0.03f);
        ScenePaletteConfig.ColorData colors = ScenePaletteConfig.Instance.GetMainColorSet().DefaultColors;
        Assert.Equal((colors.AllyColor, colors.EnemyColor), (ColorOf(me), ColorOf(enemy)));

        // An immune character would ignore the killing blow, so its immunity has to run out first.
        Run(() => !enemy.Health.IsImmune(), 10);
        Vector3 stood = enemy.visual.Head.Position;
        enemy.Health.SetValue(0, new(me, null, DamageType.SMG));
        Assert.True(enemy.visual.Ragdoll!.Object.IsActiveInTree);
        // Waits until the body is down, as the distance is measured from where the head was while
        // standing.
        Run(() => enemy.visual.Ragdoll.spine2.Position.Y < 0.5f, 3);
        Assert.InRange(Vector3.Distance(stood, enemy.visual.Ragdoll.hips.Position), 0.5f, 5);

        // One trait also affects nearby friends.
        Character next = battle.Characters.First(c =>
            c.battleLogic.sync.isActiveAvatar && !c.IsDead && c.GetTeamId() == enemy.GetTeamId()
        );
        // The perk reaches only nearby friends of the victim, so one is moved to half a unit from
        // the body.
        next.Object.Position = enemy.Object.Position + new Vector3(0.5f, 0, 0);
        // The perk is applied directly, so the victim it starts from is set by hand.
        me.LastKilledCharacter = enemy;
        int health = next.Health.GetValue();
        Assets.Get<Perk>("perks/ChainReaction").ApplyPerk(me, PerkActivationType.KillEnemy);
        Assert.InRange(health - next.Health.GetValue(), 100, 260);

        // A hero mesh can have several materials, and only the skin's one is compared with the
        // team colour.
        static Color ColorOf(Character c) =>
            c.visual
                .HeroSkin!
                .mesh!
                .Materials[CharacterHeroSkin.GetSkinMaterialIndex(c.visual.HeroSkin.mesh)]
                .Color;
    }
}
