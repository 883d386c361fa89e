using Engine;

namespace EngineTests;

public class SceneTests : AppTest
{
    private static string Scene(string name) =>
        $"""<Scene><Object name="{name}1"><Gadget partner="#{name}2"/></Object><Object name="{name}2"><Gadget/></Object></Scene>""";

    [Fact]
    public void Loads_follow_at_the_end_of_the_frame_in_their_order()
    {
        using TestContent content = new(
            ("scenes/A.xml", Scene("A")),
            ("scenes/B.xml", Scene("B")),
            ("scenes/C.xml", Scene("C"))
        );
        Scenes.Load("A");
        Assert.Null(Scenes.Find<Gadget>());
        App.Frame(0.02f);
        Assert.Equal("A", Scenes.Active);
        SceneObject kept = new("Kept");
        kept.KeepAcrossScenes();
        SceneObject old = Scenes.Roots[0];

        Scenes.Load("B");
        Loading held = Scenes.Load("C", additive: true, hold: true);
        Assert.True(old.Exists());
        App.Frame(0.02f);
        Assert.Equal((false, true), (old.Exists(), kept.Exists()));
        Assert.Equal(["Kept", "B1", "B2"], Scenes.Roots.Select(o => o.Name));
        App.Frame(0.02f);
        Assert.False(held.IsDone);
        held.Release();
        App.Frame(0.02f);
        Assert.Equal((true, "B"), (held.IsDone, Scenes.Active));
        Assert.Equal(["B", "C"], Scenes.Loaded);

        Scenes.Unload("B");
        Scenes.Unload("B");
        App.Frame(0.02f);
        Assert.Equal(["Kept", "C1", "C2"], Scenes.Roots.Select(o => o.Name));
        Assert.Empty(content.Faults);
    }
}
