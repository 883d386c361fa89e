using System.Numerics;
using Engine;
using KNet;
using State = Game.ControlPoint.State;

namespace Game.Tests.World;

public class PointTests : Field
{
    private readonly ControlPoint _point;

    public PointTests()
    {
        // Otherwise the two would shoot each other at the point.
        Hero.BattleEntity.isTarget = Enemy.BattleEntity.isTarget = false;
        SceneObject o = new("Point") { Position = Middle, IsActive = false };
        o.Add<NetworkIdentity>();
        Sphere volume = o.Add<Sphere>();
        volume.Radius = 4;
        volume.IsTrigger = true;
        _point = o.Add<ControlPoint>();
        Set(_point, "_entrance", o.Add<ControlPointEntrance>());
        Set(_point, "_captureBasicSpeed", 0.5f);
        Set(_point, "_capturePerPlayerSpeed", 0f);
        Set(_point, "_uncaptureAutoSpeed", 0.25f);
        Set(_point, "_activationTime", 1f);
        ControlPointsGroup group = new SceneObject("Group", o).Add<ControlPointsGroup>();
        Set(group, "_controlPoints", new[] { _point });
        o.IsActive = true;
        NetworkEnviroment.World.SpawnObject(o, o, null);
        NetworkEnviroment.World.Prepare();
        NetworkEnviroment.World.PrepareComponents<ControlPoint>();
    }

    private void Stand(Game.Character who, bool inside, float seconds)
    {
        who.Object.Position = Middle + new Vector3(inside ? 1 : 30, 0, who == Hero ? 1 : -1);
        Wait(seconds);
    }

    [Fact]
    public void Is_taken_held_and_taken_back()
    {
        Stand(Hero, true, 1);
        Assert.InRange(_point.syncData.captureProgress, 0.4f, 0.6f);
        Stand(Enemy, true, 0.5f);
        float contested = _point.syncData.captureProgress;
        Wait(0.5f);
        Assert.Equal(contested, _point.syncData.captureProgress);
        Stand(Hero, false, 0);
        Stand(Enemy, false, 1);
        Assert.True(_point.syncData.captureProgress < contested);

        int before = Hero.Player!.CurrentStats.ControlPointCapturesCount;
        Stand(Hero, true, 2);
        Assert.Equal(State.CapturedByAttackers, _point.syncData.state);
        Assert.Equal(before + 1, Hero.Player.CurrentStats.ControlPointCapturesCount);
        Wait(1.2f);
        Assert.Equal(State.Activated, _point.syncData.state);
        Assert.True(_point.IsCapturedByAllies(Hero));

        Stand(Hero, false, 0);
        Stand(Enemy, true, 0.2f);
        Assert.Equal(State.CapturedByAttackers, _point.syncData.state);
        Assert.True(_point.syncData.hasBeenActivatedPreviously);
        Wait(2.2f);
        Assert.Equal(State.CapturedByDefenders, _point.syncData.state);
    }

    /// <summary>Takes and saves: the enemies undo what has been taken.</summary>
    [Theory]
    [InlineData(TeamId.GANG, 1)]
    [InlineData(TeamId.SWAT, -1)]
    public void Two_are_faster_than_one(TeamId team, int sign)
    {
        foreach (string speed in (string[])["_capture", "_uncapture"])
        {
            Set(_point, speed + "BasicSpeed", 0.1f);
            Set(_point, speed + "PerPlayerSpeed", 0.1f);
        }
        Game.Character[] people =
        [
            .. Battle.Characters.Where(c => c.GetTeamId() == team && c.Object.IsActive),
        ];
        for (int count = 1; count < 3; count++)
        {
            people[count - 1].Object.Position = Middle + new Vector3(2 * count - 3, 0, 0);
            Wait(0.1f);
            _point.syncData.captureProgress = 0.5f;
            Wait(1);
            Assert.Equal(0.5f + sign * 0.1f * (1 + count), _point.syncData.captureProgress, 0.02f);
        }
    }

    [Fact]
    public void The_dead_and_the_invisible_take_nothing()
    {
        _point.SetupForDominationMode();
        Stand(Hero, true, 0.1f);
        Assert.Equal(State.NeutralCapturedByAttackers, _point.syncData.state);
        Hero.battleLogic.sync.TurnOnInvisibility(this);
        Wait(1);
        Assert.Equal(State.Neutral, _point.syncData.state);
        Hero.battleLogic.sync.TurnOffInvisibility(this);
        Wait(0.1f);
        Assert.Equal(1, _point.AttackersInside);
        Hero.Health.SetImmune(0);
        Hero.Health.SetValue(0, ImpactDealer.Physics);
        Wait(0.1f);
        Assert.Equal(0, _point.AttackersInside);
    }

    /// <summary>Without leaving the point.</summary>
    [Fact]
    public void Who_gets_into_a_vehicle_there_stops_counting_until_he_gets_out()
    {
        Put("vehicles/Pickup", Middle + new Vector3(0, 0.3f, 0));
        Wait(1);
        Hero.Object.Position = Middle + new Vector3(-1.7f, 0, 0.2f);
        Wait(0.2f);
        Assert.Equal(1, _point.AttackersInside);
        foreach (int counted in (int[])[0, 1])
        {
            Hero.input.ApplyActionInput(new() { contextButton = true });
            Wait(3);
            Assert.Equal(counted == 0, Hero.IsInsideVehicle());
            Assert.Equal(counted, _point.AttackersInside);
        }
    }

    [Fact]
    public void Who_vanishes_in_a_zone_stops_counting_until_he_shows_himself()
    {
        ZoneControlPointEntrance zone = new SceneObject("Zone")
        {
            IsActive = false,
        }.Add<ZoneControlPointEntrance>();
        Set(zone, "_zones", new[] { _point.Entrance });
        Set(_point, "_entrance", zone);
        zone.Object.IsActive = true;
        Hero.battleLogic.sync.TurnOnInvisibility(this);
        Stand(Hero, true, 0.1f);
        Assert.Equal(0, zone.AttackersInside);
        Hero.battleLogic.sync.TurnOffInvisibility(this);
        Wait(0.1f);
        Assert.Equal(1, zone.AttackersInside);
        Hero.battleLogic.sync.TurnOnInvisibility(this);
        Wait(0.1f);
        Assert.Equal(0, zone.AttackersInside);
    }

    [Fact]
    public void A_plain_point_forgets_all_its_dead_in_one_step()
    {
        DominationPointEntrance entrance = new SceneObject("Plain").Add<DominationPointEntrance>();
        foreach (Game.Character who in new[] { Hero, Enemy })
        {
            entrance.Characters.Add(who);
            who.Health.SetImmune(0);
            who.Health.SetValue(0, ImpactDealer.Physics);
        }
        entrance.OnFixedUpdateEvent();
        Assert.Empty(entrance.Characters);
    }

    [Theory]
    [InlineData(State.Neutral, State.CapturedByAttackers, true)]
    [InlineData(State.CapturedByDefenders, State.CapturedByAttackers, true)]
    [InlineData(State.Neutral, State.CapturedByDefenders, false)]
    [InlineData(State.CapturedByAttackers, State.CapturedByDefenders, false)]
    public void A_zone_shows_its_holder_whoever_had_it_before(State before, State now, bool isOurs)
    {
        ZoneControlPoint zone = new SceneObject("Zone") { IsActive = false }.Add<ZoneControlPoint>();
        (zone.syncData.prevState, zone.syncData.state) = (before, now);
        zone.GetUiColors(out Color background, out Color fill, out _);
        Color holder = ScenePaletteConfig.Instance.ControlPointColors.GetEnemyOrAllyColor(isOurs);
        Assert.Equal((holder, holder), (background, fill));
    }

    [Theory]
    [InlineData(State.CapturedByAttackers, 0.25f, 4500)]
    [InlineData(State.Inactive, 0, 0)]
    [InlineData(State.Neutral, 0, 0)]
    public void Its_state_travels(State state, float progress, int time)
    {
        ControlPoint.SyncData sent =
                new()
                {
                    state = state,
                    prevState = State.Neutral,
                    captureProgress = progress,
                    activationTime = time,
                    isHidden = true,
                },
            read = new() { captureProgress = 0.7f };
        BinaryStream stream = new(new byte[16]);
        Assert.True(sent.Serialize(stream));
        stream.Reset();
        read.Deserialize(stream);
        Assert.Equal(sent.state, read.state);
        Assert.Equal(time, read.activationTime);
        Assert.True(read.isHidden);
        if (state != State.Inactive)
            Assert.Equal(progress, read.captureProgress, 0.002f);
    }
}
