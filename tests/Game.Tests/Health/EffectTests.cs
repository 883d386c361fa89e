/*
 * Follows visual effects from the call to Play until they vanish. On a character, Play only
 * records an entry in the synchronised list; ClientUpdate empties that list and shows the effect,
 * so it must run after every Play. An effect at a place needs no character and shows up at once
 * under a root object of its own.
 */
using System.Numerics;
using Engine;
using Game.CharacterLogic;
using KNet;

namespace Game.Tests.Health;

public class EffectTests : GameTest
{
    private static readonly FxId Sprint = FXConfig.Instance.fxDatas.First(r => r.name == "Sprint").id;

    [Fact]
    public void An_effect_runs_as_long_as_told_and_is_kept_for_the_next_time()
    {
        NetworkEnviroment.Init(NetworkType.Offline, new());
        SceneObject person = Assets.Get<SceneObject>("characters/character").Clone();
        EffectLogic effects = person.Get<EffectLogic>()!;
        List<SyncEffectComponent.SyncData> told = person.Get<SyncEffectComponent>()!.EffectData;
        effects.Play(new(0), 1, 1, default, default);
        effects.Play(Sprint, 1, 33, default, default);
        // Neither the id 0 nor the second call leaves an entry.
        Assert.Empty(told);
        effects.Play(Sprint, 9, 1, default, default);
        effects.Play(Sprint, 1, 1, default, default);
        // The later call replaces the entry of the earlier one, so the longer duration is lost.
        Assert.Equal(990, Assert.Single(told).Duration);

        effects.ClientUpdate();
        Assert.Empty(told);
        SceneObject shown = person.Find("Sprint")!;
        Run(0.9f);
        Assert.True(shown.IsActive);
        Run(1.5f);
        Assert.False(shown.IsActive);
        // The effect was only switched off, so the same object is used again.
        effects.Play(Sprint, 1, 1, default, default);
        effects.ClientUpdate();
        Assert.True(shown.IsActive);
        Game.Health health = person.Get<Game.Health>()!;
        // Death hides the effect before its time is up.
        health.SetValue(0, ImpactDealer.Physics);
        Assert.False(shown.IsActive);
        NetworkEnviroment.Shutdown();
    }

    [Fact]
    public void An_effect_at_a_place_removes_itself()
    {
        FxId slam = FXConfig.Instance.fxDatas.First(r => r.name == "Slam").id;
        EffectLogic.Play(slam, new(1, 0, 2), default, 2);
        SceneObject at = Scenes.Roots.First(r => r.Name == "parentMain");
        Assert.Equal((new Vector3(1, 0, 2), 1), (at.Position, at.Children.Count(c => c.Name == "Slam")));
        Run(3);
        // Unlike on a character, the parent object is destroyed too, not just hidden.
        Assert.False(at.Exists());
    }
}
