using System.Numerics;
using Engine;

namespace EngineTests;

public class ReadingTests : AppTest
{
    private const string Door = """
        <Object name="Door" layer="3">
          <Let power="Lock.Gadget.power" rate="Gadget.run.rate"/>
          <Gadget power="2" aim="0 1 0" partner="#Lock" pressed="#Lock.Press">
            <run rate="4" steps="1, 2, 3"><shape><RoundShape radius="2"/></shape></run>
          </Gadget>
          <Object name="Lock" position="1 2 3" isActive="false"><Gadget partner="#Door"/></Object>
        </Object>
        """;

    [Fact]
    public void A_variant_offers_the_short_names_of_its_prefab_inside_a_tree_too()
    {
        using TestContent content = new(
            ("prefabs/door.xml", Door),
            ("prefabs/gate.xml", """<Use prefab="door" power="3"/>"""),
            ("prefabs/yard.xml", """<Object><Use prefab="gate" name="Gate" rate="7"/></Object>""")
        );
        Gadget gate = Assets.Get<SceneObject>("yard").Find("Gate")!.Get<Gadget>()!;
        Assert.Empty(content.Faults);
        Assert.Equal((7f, 3), (gate.Settings.Rate, gate.Partner!.Power));
    }

    [Fact]
    public void A_prefab_is_read_used_and_changed()
    {
        using TestContent content = new(
            ("prefabs/props/door.xml", Door),
            (
                "prefabs/house.xml",
                """
                <Object name="House">
                  <Gadget friends="#Doors/*" template="door"/>
                  <Object name="Doors">
                    <Use prefab="door" name="Front" power="8" rate="9" Gadget.aim="1 1 1"/>
                    <Use prefab="props/door" name="Back">
                      <Gadget partner="#House"/>
                      <At path="Lock" isActive="true"><Gadget power="5"/></At>
                      <Object name="Mat"/>
                    </Use>
                  </Object>
                </Object>
                """
            )
        );
        SceneObject house = Assets.Get<SceneObject>("house");
        Assert.Empty(content.Faults);
        Assert.False(house.IsActiveInTree);

        Gadget gadget = house.Get<Gadget>()!;
        Assert.Equal(["Front", "Back"], gadget.Friends.Select(f => f.Object.Name));
        Assert.Same(Assets.Get<Gadget>("door").Object, gadget.Template);

        SceneObject front = house.Find("Doors/Front")!;
        Gadget frontGadget = front.Get<Gadget>()!;
        Assert.Equal(3, front.Layer);
        Assert.Equal((2, 9f, Vector3.One), (frontGadget.Power, frontGadget.Settings.Rate, frontGadget.Aim));
        Assert.Equal([1, 2, 3], frontGadget.Settings.Steps);
        Assert.Equal(2, Assert.IsType<RoundShape>(frontGadget.Settings.Shape).Radius);
        Assert.Same(front.Find("Lock")!.Get<Gadget>(), frontGadget.Partner);
        Assert.Same(frontGadget, frontGadget.Partner!.Partner);
        Assert.Equal(
            (8, new Vector3(1, 2, 3)),
            (frontGadget.Partner.Power, frontGadget.Partner.Object.LocalPosition)
        );

        SceneObject back = house.Find("Doors/Back")!;
        Assert.Same(gadget, back.Get<Gadget>()!.Partner);
        Assert.Equal((5, true), (back.Find("Lock")!.Get<Gadget>()!.Power, back.Find("Lock")!.IsActive));
        Assert.Equal(["Lock", "Mat"], back.Children.Select(c => c.Name));
    }

    [Fact]
    public void A_bundle_elsewhere_can_change_the_prefab_it_replaces()
    {
        using TestContent content = new(("prefabs/door.xml", Door));
        string place = Path.Combine(Data, "prefabs", "door.xml");
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        File.WriteAllText(place, """<Use prefab="door" rate="8"/>""");
        Bundle patch = Assets.OpenBundle(Data);
        Assert.Equal(8, patch.Get<Gadget>("door")?.Settings.Rate);
        Assert.Empty(content.Faults);
    }

    [Fact]
    public void A_restarted_game_opens_bundles_anew()
    {
        using (new TestContent(("prefabs/props/door.xml", Door)))
            Assets.OpenBundle("props");
        using (new TestContent(("prefabs/props/gate.xml", Door)))
            Assert.NotNull(Assets.OpenBundle("props").Get<SceneObject>("gate"));
    }

    [Fact]
    public void An_asset_is_read_once_and_told_when_all_it_needs_is_there()
    {
        using TestContent content = new(
            ("prefabs/door.xml", Door),
            (
                "settings/GadgetConfig.json",
                """
                {
                  // a comment
                  "colors": { "warm": "#FF0000" }, "prefab": "door", "next": "other", "day": "Friday", "id": "Two",
                  "shapes": [{ "$type": "RoundShape", "radius": 3 }], "table": [[1, 2], []],
                }
                """
            ),
            ("settings/GadgetNames.json", """{ "names": ["One", "Two"] }"""),
            ("settings/other.json", """{ "$type": "GadgetConfig", "next": "GadgetConfig" }""")
        );
        GadgetConfig config = Assets.Get<GadgetConfig>("GadgetConfig");
        Assert.Empty(content.Faults);
        Assert.Equal("GadgetConfig 2", config.Seen);
        Assert.Same(config, config.Next!.Next);
        Assert.Equal(new Color(1, 0, 0), config.Colors["warm"]);
        Assert.Equal((DayOfWeek.Friday, 1, 2f), (config.Day, config.Id.Value, config.Table[0][1]));
        Assert.Equal(3, Assert.IsType<RoundShape>(config.Shapes[0]).Radius);
    }

    [Fact]
    public void Every_fault_is_told_with_its_line_and_the_rest_is_used()
    {
        using TestContent content = new(
            (
                "prefabs/bad.xml",
                """
                <Object name="Bad">
                  <Gadget power="many"
                          partner="#Lok"
                          aims="1 2 3"
                          aim="0 2 0"
                          template="nothing"/>
                  <Gadgets/>
                  <Object name="Lock"/>
                  <Gadget partner="#Lock" pressed="#Lock.Press"/>
                  <Use prefab="bad"/>
                </Object>
                """
            ),
            ("settings/GadgetConfig.json", "{\n  \"day\": \"Fryday\",\n  \"next\": \"broken\"\n}"),
            ("settings/broken.json", "{\n  \"day\": 1\n  \"next\": null\n}")
        );
        Assert.Equal(new Vector3(0, 2, 0), Assets.Get<Gadget>("bad").Aim);
        Assets.Get<GadgetConfig>("GadgetConfig");
        string[] expected =
        [
            "prefabs/bad.xml:7: no Component is called 'Gadgets'; did you mean 'Gadget'?",
            "prefabs/bad.xml:10: 'bad' uses itself",
            "prefabs/bad.xml:2: Gadget.power: 'many' is not a valid Int32",
            "prefabs/bad.xml:3: there is no object 'Lok'; did you mean 'Lock'?",
            "prefabs/bad.xml:6: there is no prefab 'nothing'",
            "prefabs/bad.xml:4: Gadget has no authored 'aims'; did you mean 'Aim'?",
            "prefabs/bad.xml:9: 'Lock' has no Gadget",
            "prefabs/bad.xml:9: 'Lock' has no method 'Press'",
            "settings/broken.json:3:",
            "settings/GadgetConfig.json:2: GadgetConfig.Day: 'Fryday' is not a valid DayOfWeek; did you mean 'Friday'?",
        ];
        Assert.Equal(expected.Length, content.Faults.Count);
        Assert.All(expected.Zip(content.Faults), pair => Assert.StartsWith(pair.First, pair.Second));
        Assert.Throws<ContentException>(() => Assets.Get<GadgetConfig>("missing"));
    }

    [Fact]
    public void A_screen_is_written_in_pieces_of_the_kit()
    {
        using TestContent content = new(
            (
                "prefabs/kit/panel.xml",
                """
                <Object width="100">
                  <Let children="Inside" title="Title.Text.value"/>
                  <Object name="Title"><Text/></Object>
                  <Object name="Inside" anchor="Fill"/>
                </Object>
                """
            ),
            ("prefabs/kit/icon-button.xml", "<Object><Let icon=\"Image.sprite\"/><Image/><Button/></Object>"),
            (
                "screens/Main.xml",
                """
                <Object>
                  <Gadget/>
                  <panel name="Menu" title="Hello" x="5" anchor="TopLeft">
                    <icon-button name="Back" icon="Check" color="#FF0000" clicked="#Main.Press"/>
                  </panel>
                </Object>
                """
            )
        );
        SceneObject menu = Assets.Get<SceneObject>("Main").Find("Menu")!;
        Assert.Empty(content.Faults);
        UiRect rect = menu.Get<UiRect>()!;
        Assert.Equal((100f, 5f, new Vector2(0, 1)), (rect.Width, rect.X, rect.AnchorMin));
        Assert.Equal("Hello", menu.GetBelow<Text>()!.Value);
        Image image = menu.Find("Inside/Back")!.Get<Image>()!;
        Assert.Equal(("Check", new Color(1, 0, 0)), (image.Sprite!.Icon, image.Color));
    }

    [Fact]
    public void The_check_finds_what_is_left_empty_or_makes_no_sense()
    {
        using TestContent content = new(
            ("prefabs/card.xml", "<Object isPartial=\"true\"><Needy/></Object>"),
            ("prefabs/good.xml", "<Use prefab=\"card\"><Needy target=\"#card\"/></Use>"),
            (
                "scenes/Level.xml",
                "<Scene>\n<Use prefab=\"card\"/>\n<Use prefab=\"good\" layer=\"Air\"/></Scene>"
            ),
            ("settings/stray.json", "{}"),
            (
                "settings/GadgetConfig.json",
                "{\n  \"shapes\": [\n    { \"$type\": \"RoundShape\", \"radius\": -1 }\n  ]\n}"
            ),
            (
                "animations/clips/body.json",
                """{ "clips": { "walk": { "events": [{ "call": "Press" }, { "call": "Pres" }] } } }"""
            ),
            ("layers.json", """{ "names": ["Default", "Air"], "only": {} }""")
        );
        Assert.Equal(
            [
                "animations/clips/body.json:1: ClipSet: clip 'walk' calls 'Pres', which no component has",
                "prefabs/card.xml:1: Needy needs 'target' where scenes/Level.xml uses it",
                "settings/GadgetConfig.json:3: RoundShape: the radius is negative",
                "settings/stray.json:1: doesn't specify the type of Asset; add \"$type\"",
            ],
            ContentCheck.Run().Select(f => f.ToString()).Order()
        );
    }

    [Fact]
    public void The_check_finds_what_is_never_used()
    {
        using TestContent content = new(
            (
                "prefabs/door.xml",
                """<Object name="Door"><Gadget partner="#" pressed="#.Release"/></Object>"""
            ),
            ("prefabs/gate.xml", """<Use prefab="door"><BetterGadget template="door"/></Use>""")
        );
        ContentUse use = new();
        ContentFault fault = Assert.Single(ContentCheck.Run(use));
        Assert.StartsWith("prefabs/gate.xml:1: 'Door' has a Gadget already", fault.ToString());
        List<string> unused = use.FindUnused();
        Assert.Contains("Needy", unused);
        Assert.Equal(["Gadget.Press", "Gadget.friends"], unused.FindAll(e => e.StartsWith("Gadget.")));
    }
}
