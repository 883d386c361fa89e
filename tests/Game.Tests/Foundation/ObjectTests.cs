/*
 * Covers the object helpers: a pool that reuses clones of a template, copying settings from one
 * component to another, and a timed fade. The fade runs as a coroutine on a component, so it
 * advances only while the test runs frames.
 */
using Engine;
using Utils;

namespace Game.Tests.Foundation;

public class ObjectTests : GameTest
{
    [Fact]
    public void A_pool_hands_out_what_came_back()
    {
        EllipticCone template = new SceneObject("template")
        {
            LocalPosition = new(1, 2, 3),
        }.Add<EllipticCone>();
        SceneObject list = new("list");
        PoolContainer<EllipticCone> pool = new(template, 2);
        EllipticCone a = pool.GetItem(list);
        EllipticCone b = pool.GetItem(list);
        Assert.NotSame(a, b);
        pool.StoreItem(a.Object);
        // A stored item is switched off and detached from its parent, and the next request hands
        // out that same instance.
        Assert.False(a.Object.IsActive || a.Object.Parent.Exists());
        Assert.Same(a, pool.GetItem(list));
        pool.StoreItem(b);
        // An item may be destroyed while it lies in the pool; the pool must then give out a living
        // one.
        b.Object.DestroyNow();
        Assert.True(pool.GetItem(list).Exists());
        Assert.Equal(default, SceneObjectUtils.Instantiate(template, list, false).Object.LocalPosition);
        Assert.Throws<ArgumentException>(() => pool.StoreItem(list));
    }

    [Fact]
    public void Settings_are_copied_between_equals_only()
    {
        SoundSource from = new SceneObject("from").Add<SoundSource>();
        (from.Volume, from.Loops) = (0.25f, true);
        SoundSource to = new SceneObject("to").Add<SoundSource>();
        Assert.Same(to, SceneObjectUtils.CopyFrom(to, from));
        Assert.Equal((0.25f, true, "to"), (to.Volume, to.Loops, to.Object.Name));
        EllipticCone cone = to.Object.Add<EllipticCone>();
        cone.Height = 7;
        Assert.Equal(7, SceneObjectUtils.CopyFrom(from.Object.Add<EllipticCone>(), cone)!.Height);
        // Source and target differ in type here, so nothing is copied and null comes back.
        Assert.Null(SceneObjectUtils.CopyFrom<Component>(to, cone));
    }

    [Fact]
    public void A_fade_starts_late_and_ends_exactly()
    {
        List<float> values = [];
        new SceneObject("screen")
            .Add<Image>()
            .Run(SceneObjectUtils.CrossFade(2, 4, 0.5f, values.Add, delay: 1));
        // At 0.9 s the delay of 1 s still holds, so only the start value was reported. The next
        // second passes the end at 1.5 s; half a second in steps of 0.03 s makes about 17 values.
        Run(0.9f);
        Assert.Equal([2], values);
        Run(1);
        Assert.Equal(values.Order(), values);
        Assert.InRange(values.Count, 10, 30);
        Assert.Equal(4, values[^1]);
    }
}
