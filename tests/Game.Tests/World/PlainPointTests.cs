using System.Numerics;
using Engine;

namespace Game.Tests.World;

public class PlainPointTests : Field
{
    private static TPoint Make<TPoint, TGroup>(string list)
        where TPoint : PlainPoint, new()
        where TGroup : Component, new()
    {
        SceneObject o = new("Point") { Position = Middle, IsActive = false };
        Sphere volume = o.Add<Sphere>();
        (volume.Radius, volume.IsTrigger) = (4, true);
        TPoint point = o.Add<TPoint>();
        Set(point, "_entrance", o.Add<DominationPointEntrance>());
        Set(point, "_captureBasicSpeed", 1f);
        Set(point, "_uncaptureBasicSpeed", 1f);
        Set(o.Add<TGroup>(), list, new[] { point });
        o.IsActive = true;
        return point;
    }

    private static void Visit(Game.Character who)
    {
        who.Object.Position = Middle;
        Wait(1.3f);
        who.Object.Position = Middle + new Vector3(70, 0, who.GetTeamId() == TeamId.GANG ? 70 : -70);
        Wait(0.2f);
    }

    [Fact]
    public void A_neutral_point_is_nobodys_between_two_holders()
    {
        NeutralPoint point = Make<NeutralPoint, NeutralPointsGroup>("_neutralPoints");
        Visit(Hero);
        Assert.True(point.IsCapturedBy(Hero));
        Visit(Enemy);
        Assert.True(point.IsCapturedBy(TeamId.NONE));
        Visit(Enemy);
        Assert.True(point.IsCapturedBy(Enemy));
    }

    [Fact]
    public void A_domination_point_goes_back_and_forth()
    {
        DominationPoint point = Make<DominationPoint, DominationPointsGroup>("_dominationPoints");
        Visit(Hero);
        Assert.Equal(DominationPoint.State.CapturedByDominationAttackers, point.syncDominationData.state);
        Visit(Enemy);
        Assert.Equal(DominationPoint.State.CapturedByDominationDefenders, point.syncDominationData.state);
    }
}
