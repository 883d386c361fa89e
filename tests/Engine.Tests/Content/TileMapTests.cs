using System.Numerics;
using Engine;

namespace EngineTests;

public class TileMapTests : AppTest
{
    [Fact]
    public void A_level_stands_as_it_is_drawn()
    {
        using TestContent content = new(
            (
                "prefabs/spawn.xml",
                "<Object><Let power=\"Gadget.power\"/><Gadget/><Model mesh=\"wall\"/></Object>"
            ),
            ("models/Palette.xml", "<Palette/>"),
            ("models/wall.xml", "<Mesh><Box size=\"2 2 2\" color=\"FFFFFF\"/></Mesh>"),
            (
                "scenes/Level.xml",
                """
                <Scene>
                  <Object name="Rules"><Gadget friends="#Spawns/*"/></Object>
                  <Object name="Map">
                    <TileMap>
                      <rows>
                        #####
                        #g.g#
                        ##g##
                      </rows>
                      <Block sign="#" model="wall" height="3" layer="2"/>
                      <Block sign="*" bottom="-1" name="Ground"/>
                      <Use sign="g" prefab="spawn" group="Spawns" power="4"/>
                      <Use sign="g" prefab="spawn" most="1" name="First"/>
                    </TileMap>
                  </Object>
                </Scene>
                """
            )
        );
        Scenes.Load("Level");
        App.Frame(0.02f);
        Assert.Empty(content.Faults);
        TileMap map = Scenes.Find<TileMap>()!;
        Gadget[] friends = Scenes.Find<Gadget>()!.Friends;
        Assert.Equal(
            [new Vector3(-2, 0, 0), new Vector3(2, 0, 0), new Vector3(0, 0, -2)],
            friends.Select(f => f.Object.Position)
        );
        Assert.All(friends, f => Assert.Equal(4, f.Power));
        Assert.Single(friends.Select(f => f.Object.Get<Model>()!.Mesh).Distinct());
        Assert.Equal('g', map[2, 2]);
        Assert.Equal(friends[0].Object.Position, map.Object.Find("First")!.Position);

        List<Box> boxes = [];
        map.Object.Find("wall")!.GetAll(boxes);
        Assert.Equal(5, boxes.Count);
        Assert.Equal((new Vector3(0, 1.5f, 2), new Vector3(10, 3, 2)), (boxes[0].Centre, boxes[0].Size));
        Assert.Equal(11, map.Object.Find("wall")!.Get<Model>()!.Copies.Length);
        Assert.Equal(new Vector3(10, 1, 6), map.Object.Find("Ground")!.Get<Box>()!.Size);
    }
}
