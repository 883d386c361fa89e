/*
 * Builds a seat with a door zone by hand in a running match and sends the local character in and
 * out of it. The constructor waits for the match, switches off the players' AI and puts the
 * character at the door; Play then feeds input and advances the app in steps of 0.03 s. The nested
 * Seat just records input and raises exit flags, so the tests see what the character and the
 * entrance make of it.
 */
using System.Numerics;
using System.Reflection;
using Engine;

namespace Game.Tests.Character;

/// <summary>A seat without a vehicle, beside the local player's character.</summary>
public class SeatTests : GameTest
{
    private sealed class Seat : Controllable
    {
        public bool IsOver,
            IsFast;
        public PlayerInput Input;

        public override void ApplyInput(PlayerInput input) => Input = input;

        /// <summary>
        /// The flag sticks: one frame with the button asks for the exit, and it stays raised until
        /// a test lowers it.
        /// </summary>
        public override void ApplyActionInput(PlayerActionInput input) => IsOver |= input.contextButton;

        public override bool ShouldExit() => IsOver;

        public override bool ShouldExitFast() => IsFast;
    }

    private readonly Game.Character _c;
    private readonly Seat _seat;

    public SeatTests()
    {
        EnterDockyard();
        // Gives up after 300 frames, 9 s of game time, so that a match that doesn't start can't
        // hang the run.
        for (int i = 0; ClientManager.Instance.State != ClientState.Playing && i < 300; i++)
            App.Frame(0.03f);
        foreach (BattleManager.Player player in BattleManager.Instance.Players)
            player.DebugDisableAi = true;
        _c = BattleManager.Instance.LocalCharacter!;
        _c.Player!.forceAiControlled = true;

        // Stays inactive until its parts are added and its private fields are filled; it is
        // switched on as a whole below.
        SceneObject vehicle = new("Vehicle") { Position = new(-24, 0, 6), IsActive = false };
        SceneObject exit = new("Exit", vehicle) { LocalPosition = new(2, 3, 0) };
        _seat = vehicle.Add<Seat>();
        SceneObject door = new("Door", vehicle) { Layer = 9 };
        Box zone = door.Add<Box>();
        zone.Size = new(3, 2, 3);
        zone.IsTrigger = true;
        ControllableEntrance entrance = door.Add<ControllableEntrance>();
        entrance.animationStartTransform = entrance.animationFinalTransform = new("Chair", vehicle)
        {
            LocalPosition = new(0, 0.5f, 0),
        };
        entrance.blendTime = 0.2f;
        Set(entrance, "_controllable", _seat);
        Set(_seat, "_root", vehicle, typeof(Controllable));
        Set(_seat, "_exitOverrideTransform", exit, typeof(Controllable));
        vehicle.IsActive = true;
        _c.Object.Position = new(-24, 0, 6.8f);
        Play(0.3f);
    }

    /// <summary>
    /// GetField doesn't find private fields of a base class through the derived type, so fields
    /// declared in Controllable need that type passed in.
    /// </summary>
    private static void Set(object o, string field, object value, Type? type = null) =>
        (type ?? o.GetType())
            .GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!
            .SetValue(o, value);

    /// <summary>
    /// Walks forward at full speed in each frame, but sends the action in the first frame alone, so
    /// a button counts as one press and not as one per frame.
    /// </summary>
    private void Play(float seconds, PlayerActionInput action = default)
    {
        for (float time = 0; time < seconds; time += 0.03f)
        {
            _c.input.ApplyInput(new() { speed = 1, vAxisNormalized = 1 });
            _c.input.ApplyActionInput(action);
            action = default;
            App.Frame(0.03f);
        }
    }

    private void Enter()
    {
        _c.Object.Position = new(-24, 0, 6.8f);
        App.Frame(0.03f);
        Assert.True(_c.controllable.sync.canEnter);
        Play(2, new() { contextButton = true });
        Assert.True(_c.IsInsideVehicle());
    }

    [Fact]
    public void Gets_in_steers_and_gets_out_on_the_ground()
    {
        Enter();
        Assert.Equal(_c, _seat.Character);
        // The chair's place: the vehicle at (-24, 0, 6) plus the chair's offset of 0.5 m upwards.
        Assert.Equal(0, Vector3.Distance(new(-24, 0.5f, 6), _c.Object.Position), 0.05f);
        Assert.Equal(1, _seat.Input.speed);

        Play(2, new() { contextButton = true });
        Assert.Null(_c.CurrentControllable);
        Assert.False(_seat.HasSomeoneInside);
        // The exit hangs 3 m above the ground, so a height of 0 shows that the character has come
        // down from it.
        Assert.Equal(0, _c.Object.Position.Y, 0.05f);
        // The tolerance is wide because Play keeps walking after the exit.
        Assert.True(Vector3.Distance(_c.Object.Position, new(-22, 0, 6)) < 8);

        // After leaving a seat, the character can't enter another at once.
        _seat.IsOver = false;
        _c.Object.Position = new(-24, 0, 6.8f);
        App.Frame(0.03f);
        Assert.False(_c.controllable.sync.canEnter);
    }

    [Fact]
    public void Death_frees_the_seat_also_while_climbing_in()
    {
        _c.Object.Position = new(-24, 0, 6.8f);
        App.Frame(0.03f);
        // Runs four frames, 0.12 s, which is less than the blend time of 0.2 s, so death comes in
        // the middle of climbing in.
        Play(0.1f, new() { contextButton = true });
        Assert.True(_seat.HasSomeoneInside);
        _c.Health.SetValue(0, ImpactDealer.Physics, true);
        Assert.False(_seat.HasSomeoneInside);
        Play(2);
        _c.Health.Revive();
        _c.Object.Position = new(-24, 0, 2);
        Vector3 start = _c.Object.Position;
        Play(1);
        Assert.False(_c.IsInsideVehicle());
        // Walking again proves that the interrupted climb no longer holds the revived character.
        Assert.True(Vector3.Distance(start, _c.Object.Position) > 1);
    }
}
