using System.Reflection;
using Engine;
using State = Game.ControlPoint.State;

namespace Game.Tests.World;

public class SignalLightTests : GameTest
{
    [Fact]
    public void A_thing_takes_the_colour_of_whoever_holds_its_point()
    {
        ControlPoint point = new SceneObject("Point") { IsActive = false }.Add<ControlPoint>();
        Material ground = new() { Color = new(1, 0, 0) };
        ground.Set(Material.SecondColorId, new Color(0, 0, 1));
        Model from = new SceneObject("Ground").Add<Model>(),
            to = new SceneObject("Lamp").Add<Model>();
        from.SharedMaterials = [ground];
        to.SharedMaterials = [new(), new()];
        colorsetter setter = to.Object.Add<colorsetter>();
        (setter.CP, setter.From, setter.To, setter.MAT_num) = (point, from, to, 1);

        foreach (
            (State state, Color color) in new[]
            {
                (State.Neutral, setter.neutral),
                (State.CapturedByDefenders, new(0, 0, 1)),
                (State.CapturedByAttackers, new(0, 0, 1)),
                (State.Activated, new(1, 0, 0)),
            }
        )
        {
            point.syncData.state = state;
            App.Frame(0.03f);
            Assert.Equal(color, to.Materials[1].Color);
        }
        Assert.Equal(Color.White, to.Materials[0].Color);
    }

    [Fact]
    public void An_airplanes_lamps_burn_while_they_are_switched_on()
    {
        SceneObject plane = new("Plane"),
            lamp = new("Lamp") { IsActive = false };
        AirplaneLights lights = plane.Add<AirplaneLights>();
        lights.IsEnabled = false;
        typeof(AirplaneLights)
            .GetField("_lights", BindingFlags.Instance | BindingFlags.NonPublic)!
            .SetValue(lights, new List<SceneObject> { lamp });
        lights.IsEnabled = true;
        Assert.True(lamp.IsActive);
        plane.IsActive = false;
        Assert.False(lamp.IsActive);
    }
}
