/*
 * Pins down the arithmetic helpers: angles, names, the cone used for aiming, stacked modifiers,
 * the fixed-size list and random picks. The cone tests need a SceneObject because the cone is a
 * component; the others work on plain values.
 */
using Engine;
using Utils;

namespace Game.Tests.Foundation;

public class NumberTests : GameTest
{
    [Theory]
    [InlineData(720, 360, 0)]
    [InlineData(-30, 330, -30)]
    [InlineData(360, 360, 0)]
    [InlineData(190, 190, -170)]
    [InlineData(180, 180, 180)]
    [InlineData(-720, 0, 0)]
    [InlineData(float.PositiveInfinity, 0, 0)]
    public void Angles_come_into_range(float angle, float in360, float in180)
    {
        // The first range includes 0 but not 360; the second includes 180, so 190 becomes 190 -
        // 360 = -170. Infinity ends as 0 in both.
        Assert.Equal(in360, AngleUtils.Normalize360(angle));
        Assert.Equal(in180, AngleUtils.Normalize180(angle));
    }

    /// <summary>
    /// A name wholly in capitals is only lowercased, as ABC shows; in XPBoost each later capital
    /// gets its own underscore.
    /// </summary>
    [Theory]
    [InlineData("CaptureTheFlag", "capture_the_flag")]
    [InlineData("XPBoost", "x_p_boost")]
    [InlineData("ABC", "abc")]
    [InlineData("Level2Done", "level2_done")]
    public void Names_get_underscores(string name, string expected) =>
        Assert.Equal(expected, MathUtils.ToUnderscoreCase(name));

    [Theory]
    [InlineData(0, 0, 5, true)]
    [InlineData(0, 0, -0.1f, false)]
    [InlineData(0, 0, 10, true)]
    [InlineData(0, 0, 10.001f, false)]
    [InlineData(3, 0, 5, true)]
    [InlineData(4, 0, 5, false)]
    [InlineData(0, 4, 5, true)]
    [InlineData(0, 6, 5, false)]
    public void Cone_holds_what_it_should(float x, float y, float z, bool inside)
    {
        // The cone opens from the origin along z and includes both ends. With the default angles
        // it is taller than wide: at z = 5, x = 4 is outside while y = 4 is inside.
        EllipticCone cone = new SceneObject("cone").Add<EllipticCone>();
        cone.Height = 10;
        Assert.Equal(inside, cone.IsInside(new(x, y, z)));
    }

    [Fact]
    public void Cone_without_spread_shoots_straight()
    {
        EllipticCone cone = new SceneObject("cone").Add<EllipticCone>();
        cone.Height = 10;
        Assert.Equal(0, cone.GetRandomDirection(useXDistribution: true, xValue: 1).Y, 0.0001f);
        cone.HorizontalAngle = cone.VerticalAngle = 0;
        // The direction is not a unit vector here; its length is the height.
        Assert.Equal(new(0, 0, 10), cone.GetRandomDirection());
        Assert.True(cone.IsInside(new(0, 0, 5)));
    }

    [Fact]
    public void Modifiers_stack_by_source()
    {
        ModifiedValue value = new();
        object buff = new(),
            perk = new();
        value.Add(buff, 2);
        value.Multiply(buff, 1.5f);
        // Multipliers act before additions: 10 * 1.5 + 2 = 17, not 18.
        Assert.Equal(17, value.Get(10));
        value.Multiply(perk, 0.5f);
        // The 99 is ignored: the base of 10 from the first call stays in use, giving 10 * 1.5 *
        // 0.5 + 2 = 9.5.
        Assert.Equal(9.5f, value.Get(99));
        value.Override(perk, 3);
        Assert.Equal(3, value.Get(10));
        // Takes away both the multiplier and the override of this source, leaving those of the
        // other.
        value.DropAllMods(perk);
        Assert.Equal(17, value.Get(10));
        value.DropAllMods(buff);
        Assert.Equal(10, value.Get(10));
    }

    [Fact]
    public void Picks_are_fair_and_lists_swap_on_removal()
    {
        FixedSizeList<string> list = new(3);
        Assert.Equal([0, 1, 2, -1], new[] { "a", "b", "c", "d" }.Select(list.Add));
        // The last item moves into the gap and its old slot is emptied, so indexes do not stay
        // valid after a removal.
        list.RemoveAt(0);
        Assert.Equal(["c", "b", null!], list.buffer);

        int[] counts = new int[3];
        for (int i = 0; i < 3000; i++)
            counts[RandomUtils.PickRandom(Enumerable.Range(0, 3))]++;
        // Each count should be near 1000 with a standard deviation of about 26, so a fair pick
        // practically cannot miss this range.
        Assert.All(counts, count => Assert.InRange(count, 850, 1150));
    }
}
