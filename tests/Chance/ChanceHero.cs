using System.Numerics;
using Engine;
using Game;
using Utils;

namespace Chance;

/// <summary>Plays a hero like somebody who presses all keys at random.</summary>
internal sealed class ChanceHero(BattleManager.Player player, Rng rng)
{
    /// <summary>Vehicles and guns up to this distance in metres attract him.</summary>
    private const float Sight = 25;

    private static readonly List<ControllableEntrance> Entrances = [];

    private double _nextMood;
    private bool _isLedByBot;
    private PlayerInput _way;

    /// <summary>In degrees per second.</summary>
    private float _turn;

    private Character Hero => player.ActiveAvatar;

    /// <summary>Call this each frame.</summary>
    public void Act()
    {
        player.playerWantsRespawn = true;
        if (Hero.IsDead)
            return;
        if (Clock.Now >= _nextMood)
            ChangeMood();
        bool isOnFoot = Hero.CurrentControllable == null;
        // Bots know their way around the level, but they can't drive.
        player.DebugDisableAi = !isOnFoot || !_isLedByBot;
        if (player.DebugDisableAi)
            Move();
        Hero.input.ApplyActionInput(
            new()
            {
                firstAbilityButton = Presses(0.5f),
                secondAbilityButton = Presses(0.5f),
                abilitySuperShotButton = Presses(0.5f),
                contextButton = Presses(isOnFoot ? 2 : 0.2f),
                extraContextButton = Presses(1),
                actionButton = Presses(0.3f),
                crouchButton = Presses(0.2f),
                dashButton = Presses(0.3f),
                switchWeapon = Presses(0.3f),
                reloadWeapon = Presses(0.3f),
            }
        );
    }

    private bool Presses(float timesInSecond) => rng.Value < timesInSecond * Clock.Delta;

    private void ChangeMood()
    {
        _nextMood = Clock.Now + rng.Range(0.3f, 4f);
        _isLedByBot = rng.Value < 0.5f;
        _way = new()
        {
            speed = rng.Range(-1, 2),
            strafe = rng.Range(-1, 2),
            hAxisNormalized = 1,
            vAxisNormalized = 1,
        };
        _turn = rng.Range(-360f, 360f);
        if (Hero.CurrentControllable is { } seat)
        {
            float range = AngleUtils.Normalize360(seat.WeaponAimRangeFinish - seat.WeaponAimRangeStart);
            Hero.input.DirectionInControllable = AngleUtils.Normalize360(
                seat.WeaponAimRangeStart + rng.Value * range
            );
        }
        else if (rng.Value < 0.5f && FindSeat() is { } way)
        {
            (_way.speed, _way.strafe, _turn) = (1, 0, 0);
            Hero.input.Direction = AngleUtils.Normalize360(float.RadiansToDegrees(Trig.Atan2(way.X, way.Z)));
        }
    }

    /// <summary>The way to the nearest free seat.</summary>
    private Vector3? FindSeat()
    {
        Entrances.Clear();
        Scenes.FindAll(Entrances);
        Vector3? nearest = null;
        foreach (ControllableEntrance entrance in Entrances)
        {
            Vector3 way = entrance.Object.Position - Hero.Object.Position;
            if (!entrance.Controllable.HasSomeoneInside && way.Length() < (nearest?.Length() ?? Sight))
                nearest = way;
        }
        return nearest;
    }

    private void Move()
    {
        Hero.input.Direction = AngleUtils.Normalize360(Hero.input.Direction + _turn * Clock.Delta);
        PlayerInput input = _way;
        Hero.input.ModifyInput(ref input);
        Hero.input.ApplyInput(input);
    }
}
