/*
 * Plays the animation graph of a person without a match, by setting its parameters and triggers,
 * and checks distances, timing and events against what the game rules expect. Run advances the
 * clock between the steps, so the numbers passed to it add up to a time line within a test.
 * Holster collects the events that the weapon animation sends to the soldier.
 */
using System.Numerics;
using Engine;

namespace Game.Tests.Character;

/// <summary>Requirements of the game rules on the characters' animation graph.</summary>
public class SoldierTests : GameTest
{
    private readonly Animator _animator;
    private readonly Holster _holster;

    public SoldierTests()
    {
        SceneObject soldier = Assets.Get<SceneObject>("characters/person").Clone();
        _animator = soldier.Get<Animator>()!;
        _holster = soldier.Add<Holster>();
        Run(0.03f);
    }

    /// <summary>
    /// Full input means 5 m/s, so -0.8 gives -4 and a strafe of 0.5 gives 2.5. Crouching keeps the
    /// same scale: 0.45 gives 2.25.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 5, 0)]
    [InlineData(-0.8f, 0.5f, 0, -4, 2.5f)]
    [InlineData(0.45f, 0, 1, 2.25f, 0)]
    public void Input_becomes_metres(float speed, float strafe, float crouches, float along, float across)
    {
        Set("isCrouching", crouches);
        Set("speed", speed);
        Set("strafe", strafe);
        double from = Clock.Now;
        Run(1);
        // Divides by the time that really passed, since whole frames needn't add up to exactly one
        // second.
        Vector3 way = _animator.Object.Position / (float)(Clock.Now - from);
        Assert.Equal(across, way.X, 0.01f);
        Assert.Equal(along, way.Z, 0.01f);
    }

    [Fact]
    public void A_dash_covers_four_and_a_half_metres_and_says_when_it_is_over()
    {
        _animator.Trigger(Animator.Id("dash"));
        Run(0.03f);
        Assert.True(Is("isDashing"));
        // The dash still runs after 0.51 s and must be over after 0.63 s.
        Run(0.48f);
        Assert.True(Is("isDashing"));
        Run(0.12f);
        Assert.False(Is("isDashing"));
        Assert.True(Vector3.Distance(new Vector3(0, 0, 4.5f), _animator.Object.Position) < 0.02f);
    }

    [Fact]
    public void Weapons_change_places_midway_and_back()
    {
        Assert.True(Is("canUseWeapon") && Is("canChangeWeapon"));
        // Starts with the main weapon in hand, so the changes go to the second, back, and to the
        // second again.
        foreach (int isSecond in new[] { 1, 0, 1 })
        {
            _holster.Told.Clear();
            Set("isChangingWeapon", 1);
            _animator.Trigger(Animator.Id("changeWeapon"));
            Run(0.18f);
            Assert.Empty(_holster.Told);
            Run(0.12f);
            // Between 0.18 s and 0.3 s both handlers must be told once, with the same value.
            Assert.Equal([isSecond, isSecond], _holster.Told);
            Assert.True(Is("isChangingWeapon"));
            Run(0.24f);
            Assert.False(Is("isChangingWeapon"));
        }
    }

    private bool Is(string parameter) => _animator.GetBool(Animator.Id(parameter));

    private void Set(string parameter, float value) => _animator.Set(Animator.Id(parameter), value);

    private sealed class Holster : Component
    {
        public readonly List<int> Told = [];

        /// <summary>
        /// No code here calls the two handlers: the animation's events reach them by name, so
        /// renaming one breaks the test.
        /// </summary>
        private void OnReserveWeaponSetActive(int enabled) => Told.Add(enabled);

        private void OnMainWeaponSpine(int spined) => Told.Add(spined);
    }
}
