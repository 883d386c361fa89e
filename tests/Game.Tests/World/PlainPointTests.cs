using System.Numerics;
using System.Reflection;
using Engine;
using KNet;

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
    public void Their_states_travel()
    {
        NeutralPoint.SyncNeutralData neutral = new()
        {
            state = NeutralPoint.State.CapturedBySwat,
            captureProgressGang = 0.25f,
            captureProgressSwat = 0.5f,
        };
        NeutralPoint.SyncNeutralData read = Sent(neutral);
        Assert.Equal((neutral.state, 0f), (read.state, read.captureProgressSwat));
        Assert.Equal(0.25f, read.captureProgressGang, 0.001f);

        DominationPoint.SyncDominationData held = new()
        {
            state = DominationPoint.State.CapturedByDominationAttackers,
            captureProgress = 0.5f,
        };
        Assert.Equal(new() { state = held.state }, Sent(held));

        static T Sent<T>(T record)
            where T : struct, IRecord
        {
            BinaryStream stream = new(new byte[16]);
            Assert.True(record.Serialize(stream));
            stream.Reset();
            T read = default;
            read.Deserialize(stream);
            return read;
        }
    }

    [Fact]
    public void Each_kind_shows_its_holder()
    {
        Color red = new(1, 0, 0),
            blue = new(0, 0, 1),
            grey = new(0.5f, 0.5f, 0.5f);
        NeutralPoint neutral = Make<NeutralPoint, NeutralPointsGroup>("_neutralPoints");
        Model letter = Show<NeutralPointVisualLogic>(neutral);
        Wait(0.1f);
        Assert.Equal(grey, letter.Materials[0].Color);
        neutral.syncNeutralData = new()
        {
            state = NeutralPoint.State.CapturedByGang,
            captureProgressGang = 1,
        };
        Wait(0.1f);
        Assert.Equal(red, letter.Materials[0].Color);

        // This point is coloured by friend and enemy, and the hero is in GANG.
        DominationPoint point = Make<DominationPoint, DominationPointsGroup>("_dominationPoints");
        letter = Show<DominationPointVisualLogic>(point);
        Wait(0.1f);
        Assert.Equal(red, letter.Materials[0].Color);
        point.syncDominationData.state = DominationPoint.State.CapturedByAttackers;
        Wait(0.1f);
        Assert.Equal(blue, letter.Materials[0].Color);

        Model Show<T>(PlainPoint point)
            where T : Component, new()
        {
            SceneObject sign = new("Sign", point.Object) { IsActive = false };
            Model model = sign.Add<Model>();
            model.Mesh = Assets.Get<Mesh>("points/Arrow");
            T logic = sign.Add<T>();
            Set(logic, "_dominationPoint", point);
            Set(logic, "_charRenderer", model);
            foreach (string part in (string[])["Area", "Char", "Glow"])
            foreach ((string side, Color color) in new[] { ("ally", blue), ("enemy", red), ("gray", grey) })
                if (
                    logic
                        .GetType()
                        .GetField($"_{side}{part}Color", BindingFlags.Instance | BindingFlags.NonPublic) is
                    { } field
                )
                    field.SetValue(logic, color);
            sign.IsActive = true;
            return model;
        }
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
