using System.Numerics;
using Game.UI;

namespace Game.Tests;

public class IconPositionTests
{
    private static readonly Vector2 Min = new(0.1f, 0.2f);
    private static readonly Vector2 Max = new(0.9f, 0.8f);

    [Theory]
    [InlineData(0.3, 0.6, false, -0.2, 0.1, 0, false)]
    [InlineData(0.9, 0.8, false, 0.4, 0.3, 0, false)] // on the bound
    [InlineData(1.5, 0.5, false, 0.4, 0, 90, true)]
    [InlineData(-0.5, 0.5, false, -0.4, 0, 270, true)]
    [InlineData(0.6, 1.5, false, 0.03, 0.3, 180, true)]
    [InlineData(0.4, -1, false, -0.02, -0.3, 0, true)]
    [InlineData(0.5, 2, false, 0, 0.3, 180, true)] // straight above
    [InlineData(0.5, -2, false, 0, -0.3, 0, true)]
    [InlineData(1.5, 0.5, true, -0.4, 0, -90, true)] // behind the camera all is mirrored
    [InlineData(0.5, 0.5, true, 0, 0.3, 0, true)]
    public void What_is_out_of_sight_goes_to_its_side_of_the_edge(
        float x,
        float y,
        bool isBehind,
        float left,
        float up,
        float angle,
        bool isOut
    )
    {
        OnScreenIconsPositionHelper.IconPositionInfo info = OnScreenIconsPositionHelper.Place(
            new(x, y),
            isBehind,
            Min,
            Max
        );
        Assert.Equal(isOut, info.outOfView);
        Assert.Equal(left, info.position.X, 0.001f);
        Assert.Equal(up, info.position.Y, 0.001f);
        Assert.Equal(angle, info.angle);
    }
}
