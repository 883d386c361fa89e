using System.Numerics;

namespace Engine.Tests.Objects;

public class LifeTests : AppTest
{
    private static readonly List<string> Calls = [];

    public LifeTests()
    {
        Calls.Clear();
    }

    private class Witness : Component
    {
        protected override void OnWake() => Note("wake");

        protected override void OnEnabled() => Note("enabled");

        protected override void OnStart() => Note("start");

        protected override void OnStep() => Note("step");

        protected override void OnFrame() => Note("frame");

        protected override void OnDisabled() => Note("disabled");

        protected override void OnDestroyed() => Note("destroyed");

        private void Note(string what) => Calls.Add($"{Object.Name} {what}");
    }

    [HookOrder(-1)]
    private sealed class EarlyWitness : Witness;

    private sealed class Faulty : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void A_tree_wakes_once_parents_first_then_is_enabled_then_started()
    {
        SceneObject parent = SceneObject.Detached("parent");
        SceneObject child = SceneObject.Detached("child");
        child.SetParent(parent, false);
        parent.Add<Witness>();
        child.Add<Witness>();
        App.Frame(0.015f);
        Assert.Empty(Calls);

        parent.EnterScene("");
        Assert.Equal(["parent wake", "child wake", "parent enabled", "child enabled"], Calls);
        Calls.Clear();
        App.Frame(0.03f);
        Assert.Equal(
            "parent start,child start,parent step,child step,parent step,child step,parent frame,child frame",
            string.Join(",", Calls)
        );
        Calls.Clear();
        parent.IsActive = false;
        parent.IsActive = true;
        Assert.Equal("parent disabled,child disabled,parent enabled,child enabled", string.Join(",", Calls));
    }

    [Fact]
    public void Hooks_run_by_order_then_age_and_an_error_stops_nothing_else()
    {
        ExpectError("on purpose");
        new SceneObject("a").Add<Faulty>();
        new SceneObject("b").Add<Witness>();
        new SceneObject("c").Add<EarlyWitness>();
        App.Frame(0.001f);
        App.Frame(0.001f);
        Assert.Equal(["c frame", "b frame", "c frame", "b frame"], Calls.Where(c => c.EndsWith("frame")));
    }

    [Fact]
    public void Destroyed_means_gone_at_the_end_of_the_frame()
    {
        SceneObject o = new("o");
        SceneObject below = new("below", o);
        Witness witness = below.Add<Witness>();
        o.Destroy();
        Assert.True(witness.Exists());
        App.Frame(0.01f);
        Assert.False(o.Exists() || below.Exists() || witness.Exists());
        Assert.Equal(["below disabled", "below destroyed"], Calls[^2..]);

        SceneObject late = new("late");
        late.Destroy(0.05f);
        App.Frame(0.04f);
        Assert.True(late.Exists());
        App.Frame(0.04f);
        Assert.False(late.Exists());
    }

    [Fact]
    public void World_poses_follow_parents_and_survive_a_change_of_parent()
    {
        SceneObject parent = new("parent") { Position = new(1, 2, 3), Angles = new(0, 90, 0) };
        SceneObject child = new("child", parent) { LocalPosition = new(0, 0, 2) };
        Near(new(3, 2, 3), child.Position);
        Near(Vector3.UnitX, child.Forward);
        parent.Angles = new(30, 180, 0);
        (Vector3 position, Vector3 angles) = (child.Position, child.Angles);
        Near(new(30, 180, 0), angles);
        child.SetParent(null, true);
        Near(position, child.Position);
        Near(angles, child.Angles);
        Near(new(1, 2, 1), parent.ToWorld(parent.ToLocal(new(1, 2, 1))));
    }

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True((expected - actual).Length() < 1e-3f, $"expected {expected}, was {actual}");
}
