using Engine;

namespace EngineTests;

public class CloningTests : AppTest
{
    private const string Pair = """
        <Object name="Pair">
          <Gadget power="3" partner="#Other" pressed="#Other.Press"><run rate="2" steps="1"/></Gadget>
          <Object name="Other"><Gadget/></Object>
        </Object>
        """;

    [Fact]
    public void A_clone_is_its_own_whole_and_only_what_is_authored_is_copied()
    {
        using TestContent content = new(("prefabs/pair.xml", Pair));
        Gadget template = Assets.Get<Gadget>("pair");
        template.Counter = 100;
        // Enough repetitions to test the compiled plan too.
        for (int i = 0; i < 50; i++)
        {
            Gadget one = template.Clone();
            Gadget two = one.Clone();
            Assert.Equal(("Pair(Clone)", 3, 5), (one.Object.Name, one.Power, one.Counter));
            Assert.Same(one.Object.Find("Other")!.Get<Gadget>(), one.Partner);
            Assert.NotSame(one.Partner, two.Partner);
            one.Settings.Rate = 9;
            one.Settings.Steps.Add(2);
            Assert.Equal((2f, 2f), (two.Settings.Rate, template.Settings.Rate));
            Assert.Equal([1], two.Settings.Steps);
            two.Pressed.Raise();
            Assert.Equal((5, 6), (one.Partner!.Counter, two.Partner!.Counter));
        }
    }

    [Fact]
    public void A_clone_wakes_inside_the_call_once_it_can_be_active()
    {
        using TestContent content = new(("prefabs/pair.xml", Pair));
        SceneObject template = Assets.Get<SceneObject>("pair");
        Gadget.Woken.Clear();
        template.Clone();
        Assert.Equal(["Pair(Clone) with partner", "Other"], Gadget.Woken);

        SceneObject parent = new("Parent") { IsActive = false };
        Gadget.Woken.Clear();
        SceneObject clone = template.Clone(parent);
        Assert.Empty(Gadget.Woken);
        parent.IsActive = true;
        Assert.Equal(2, Gadget.Woken.Count);
        clone.IsActive = false;
        clone.IsActive = true;
        Assert.Equal(2, Gadget.Woken.Count);
    }
}
