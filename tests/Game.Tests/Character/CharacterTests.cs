/*
 * Steers the local player's character through an offline match and checks how it walks, dashes,
 * falls, dies and carries things. The constructor enters the level, waits until the client is
 * playing, switches off the bots and puts the character on open ground. Tests then call Play,
 * which feeds input frame by frame and returns how far the character moved. Expected distances are
 * ranges, since speed builds up over some frames.
 */
using System.Numerics;
using Engine;
using KNet;

namespace Game.Tests.Character;

/// <summary>The local player's character in an offline match, controlled by the test's input.</summary>
public class CharacterTests : GameTest
{
    /// <summary>
    /// Directions are yaw in degrees: 0 looks along +Z and 90 along +X.
    /// </summary>
    private const float North = 0,
        East = 90;

    private readonly BattleManager _battle;
    private readonly Game.Character _c;

    public CharacterTests()
    {
        EnterDockyard();
        // Waits at most 300 frames, which is 9 seconds of game time, so a match that never starts
        // can't hang the test.
        for (int i = 0; ClientManager.Instance.State != ClientState.Playing && i < 300; i++)
            App.Frame(0.03f);
        _battle = BattleManager.Instance;
        _c = _battle.LocalCharacter!;
        foreach (BattleManager.Player player in _battle.Players)
            player.DebugDisableAi = true;
        // Ignores the input of the HUD.
        _c.Player!.forceAiControlled = true;
        // An open area of the level.
        _c.Object.Position = new(-24, 0, 6);
        // Lets the character settle in its new place before a test measures anything.
        Play(0.5f, default);
    }

    /// <summary>
    /// The input is repeated in each frame, but the action only goes into the first, like a single
    /// press of a button. Time is rounded up to whole frames: 0.5 seconds take 17.
    /// </summary>
    private Vector3 Play(float seconds, PlayerInput input, PlayerActionInput action = default)
    {
        Vector3 start = _c.Object.Position;
        for (float time = 0; time < seconds; time += 0.03f)
        {
            _c.input.ApplyInput(input);
            _c.input.ApplyActionInput(action);
            action = default;
            App.Frame(0.03f);
        }
        return _c.Object.Position - start;
    }

    [Fact]
    public void Walks_turns_and_crouches()
    {
        Vector3 way = Play(1, new() { speed = 1, direction = East });
        Assert.Equal(East, _c.Object.Angles.Y, 0.5f);
        Assert.InRange(way.X, 3.5f, 5.5f);
        way = Play(0.5f, new() { strafe = 1, direction = East });
        // Strafing right while looking east leads south, which is -Z.
        Assert.True(way.Z < -1.2f && MathF.Abs(way.X) < 0.6f, $"went {way}");

        float height = _c.Controller.Height;
        way = Play(1, new() { speed = 1, direction = East }, new() { crouchButton = true });
        Assert.InRange(way.X, 1, 3.5f);
        Assert.True(_c.Controller.Height < height - 0.2f);
        Assert.Equal(0, _c.Object.Position.Y, 0.05f);
        // The same button toggles: the first press crouches, the second stands up again.
        Play(0.5f, default, new() { crouchButton = true });
        Assert.Equal(height, _c.Controller.Height, 0.11f);
    }

    [Fact]
    public void No_slow_speeds_up_who_crouches()
    {
        PlayerInput ahead = new() { speed = 1, direction = East };
        // One press before the loop is enough. The character remains crouched, so the usual and
        // the slowed distances are both measured in that pose.
        Play(0.5f, ahead, new() { crouchButton = true });
        float usual = Play(0.5f, ahead).X;
        foreach (
            BuffData row in AbilitiesConfig.Instance.buffs.Where(b => b.family == BuffData.Family.Slowdown)
        )
        {
            // Starting from the same place in each round keeps the walks from adding up and ending
            // at a wall.
            _c.Object.Position = new(-24, 0, 6);
            _c.buffLogic.ApplyBuff(row.id, NetworkEnviroment.TimeManager.CurrentTime, ImpactDealer.empty);
            // Gives the speed time to adapt to the buff, so that only the slowed walk is measured.
            Play(0.4f, ahead);
            float slowed = Play(0.5f, ahead).X;
            Assert.True(slowed < 0.95f * usual, $"{row.id.GetName()}: {slowed} instead of {usual}");
            // Without this, slowdowns would pile up and a weak row could pass thanks to the ones
            // before it.
            _c.buffLogic.Clear();
        }
    }

    [Fact]
    public void Dashes_the_way_it_moves_and_then_rests()
    {
        Play(4, new() { direction = East });
        // Strafes while aiming north.
        PlayerInput right = new() { strafe = 1, direction = North };
        Play(0.3f, new() { direction = North });
        // Looks north but moves east, so the dash shows which of the two it follows.
        Play(0.15f, right);
        Vector3 way = Play(0.2f, right, new() { dashButton = true });
        Assert.True(_c.dash.IsActive);
        // While dashing, the character isn't a target for others; afterwards it is again.
        Assert.False(_c.BattleEntity.isTarget);
        Assert.Equal(90, _c.Object.Angles.Y, 5f);
        // Added to the first 0.2 seconds, so the range below covers the whole dash.
        way += Play(0.5f, new() { direction = North });
        Assert.InRange(way.X, 3.5f, 6);
        Assert.False(_c.dash.IsActive);
        Assert.True(_c.BattleEntity.isTarget);
        Assert.Equal(0, Ease.AngleBetween(_c.Object.Angles.Y, North), 5f);

        // A second press comes too early: the dash is still cooling down and the character stays
        // where it is.
        way = Play(0.4f, new() { direction = North }, new() { dashButton = true });
        Assert.Equal(0, way.Length(), 0.3f);
        Assert.InRange(_c.dash.Ability!.CurrentCooldown, 0.01f, 0.3f);
    }

    [Fact]
    public void Walls_stop_it()
    {
        Play(8, new() { speed = 1, direction = North });
        float stopped = _c.Object.Position.Z;
        Assert.Equal(0, Play(0.5f, new() { speed = 1, direction = North }).Length(), 0.05f);
        // Standing still alone could also mean an end outside the level, so the place has to be
        // plausible too.
        Assert.True(stopped < 25);
    }

    [Fact]
    public void Falls_lands_and_goes_on()
    {
        _c.Object.Position = new(-24, 6, 6);
        // The falling flag is cleared on landing, so it is collected over the frames and then
        // checked to be off at the end.
        bool hasFallen = false;
        for (int i = 0; i < 100; i++)
        {
            App.Frame(0.03f);
            hasFallen |= _c.Animator.GetBool(_c.animatorLogic.isFallingParam.Id);
        }
        Assert.True(hasFallen);
        Assert.False(_c.Animator.GetBool(_c.animatorLogic.isFallingParam.Id));
        Assert.Equal(0, _c.Object.Position.Y, 0.05f);
        Assert.True(Play(1, new() { speed = 1, direction = East }).X > 3);
    }

    [Fact]
    public void Dies_returns_and_walks()
    {
        List<string> told = [];
        _c.OnPlayerSpawn += _ => told.Add("spawn");
        _c.Health.SetValue(0, ImpactDealer.Physics, true);
        Assert.True(_c.IsDead);
        Assert.False(_c.Object.IsActive);
        Assert.Equal(1, _c.NumDeaths);
        // Exactly 0, without tolerance: input has no effect at all on a dead character.
        Assert.Equal(0, Play(1, new() { speed = 1, direction = East }).Length());
        Assert.False(_c.BattleEntity.IsEnabled);

        _c.Health.Revive();
        Assert.True(_c.Object.IsActive && _c.BattleEntity.IsEnabled);
        Assert.NotEmpty(told);
        Assert.True(Play(1, new() { speed = 1, direction = East }).X > 3);
    }

    [Fact]
    public void Carries_the_case_until_death()
    {
        PickableItem item = NetworkEnviroment
            .World.GetComponents<PickableItem>()!
            .Find(i => i.Type == PickableItemType.MoneyCase)!;
        _c.picker.Pick(item, false);
        Assert.True(_c.IsHoldingPickableObject());
        // A case is held in the slot asked for as Backpack, although its own type is MoneyCase.
        Assert.Equal(item, _c.picker.GetItem(PickableItemType.Backpack));
        Play(1, new() { speed = 1, direction = East });
        Assert.Equal(0, Vector3.Distance(_c.Object.Position, item.Object.Position), 0.2f);

        _c.picker.DropCurrentPickable();
        _c.picker.Pick(item, false);
        // Right after a drop the same item can't be picked up again, so the hands stay empty.
        Assert.False(_c.IsHoldingPickableObject());
        Play(2.1f, default);
        _c.picker.Pick(item, false);
        _c.Health.SetValue(0, ImpactDealer.Physics, true);
        Assert.False(_c.IsHoldingPickableObject());
        Assert.True(item.Object.IsActive);
    }

    [Fact]
    public void Plays_recorded_input()
    {
        CharacterInputSequence sequence = new();
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        // Timings are in milliseconds of the network clock. Walking lasts from 200 to 1200, one
        // second, and the crouch at 1400 still falls within the 2 seconds played.
        sequence._inputs.Add(
            new()
            {
                timing = now + 200,
                input = new() { speed = 1, direction = East },
            }
        );
        sequence._inputs.Add(new() { timing = now + 1200 });
        sequence._actionInputs.Add(
            new()
            {
                timing = now + 1400,
                input = new() { crouchButton = true },
            }
        );
        _c.battleLogic.spawnData.inputSequence = sequence;
        Vector3 start = _c.Object.Position;
        // The live input asks to walk backwards, which means south here. Moving east proves that
        // the recording takes its place.
        Play(2, new() { speed = -1 });
        Assert.InRange((_c.Object.Position - start).X, 3, 6);
        Assert.True(_c.movement.sync.isCrouching);
    }

    [Fact]
    public void Everything_networked_has_an_id_of_its_own()
    {
        // Two objects with one id couldn't be told apart over the network, so the first id found
        // twice fails the test with the names of its objects.
        List<NetworkIdentity> identities = [];
        Scenes.FindAll(identities);
        foreach (
            IGrouping<int, NetworkIdentity> same in identities
                .GroupBy(i => i.objectId)
                .Where(g => g.Count() > 1)
        )
            Assert.Fail($"{same.Key}: {string.Join(", ", same.Select(i => i.Object.Name))}");
        foreach (BattleManager.Player player in _battle.Players)
            Assert.InRange(player.ActiveAvatar.NetworkIdentity.objectId, 0, 4095);
    }
}
