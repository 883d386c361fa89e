using System.Numerics;
using Engine;
using Game.UI2;
using KNet;

namespace Game.Tests.Session;

[Collection("App")]
public sealed class FrameRateTests
{
    /// <summary>The same battle from the same moment on, in frames of another length.</summary>
    private sealed class Battle(int framesPerSecond) : QuayTest
    {
        private const int Much = 100_000;
        private readonly float _frame = 1f / framesPerSecond;

        public string Fight()
        {
            List<string> report = [];
            _enemy.BattleEntity.isTarget = true;
            // From the middle of a step on, so that each part ends after the same step in spite of rounding.
            App.Frame(0.007f);
            foreach (
                string ability in (string[])
                    ["SpringClean", "Lighthouse", "ThreeStrikes", "OpenFlame", "BugJar"]
            )
            {
                Stand(_owner, 0);
                Stand(_enemy, 4);
                // No ability may kill him, since that would hide a difference in damage.
                _enemy.Health.SetMaxValue(Much);
                _enemy.Health.SetValue(Much, ImpactDealer.empty);
                AbstractAbility skill = Learn(ability);
                App.Frame(0.03f);
                skill.Use(_owner, 1);
                Play(4.5f);
                report.Add($"{ability} {Much - _enemy.Health.GetValue()}");
                skill.Object.IsActive = false;
            }
            return string.Join(", ", report);
        }

        /// <summary>The longest time in seconds that it takes to hit somebody who appears.</summary>
        public double Aim()
        {
            double longest = 0;
            for (int round = 0; round < 3; round++)
            {
                Stand(_owner, 0);
                Stand(_enemy, 6);
                _enemy.BattleEntity.isTarget = false;
                Play(2);
                // Frames and steps are in another phase in each round.
                App.Frame(0.015f);
                _enemy.Health.SetValue(Health, ImpactDealer.empty);
                _enemy.BattleEntity.isTarget = true;
                double start = Clock.Now;
                while (_enemy.Health.GetValue() == Health && Clock.Now < start + 5)
                    App.Frame(_frame);
                longest = Math.Max(longest, Clock.Now - start);
            }
            return longest;
        }

        /// <summary>How far the barrels of a machine gun still turn after its last shot, in degrees.</summary>
        public float CoastBarrels()
        {
            AbstractWeapon gun = _owner.weapon.PrimaryWeapon!;
            SceneObject look = Assets.Get<SceneObject>("weapon_audit").Clone();
            look.Get<WeaponBarrelRotatorSkin>()!.Init(gun);
            SceneObject barrels = look.Find("Barrels")!;
            for (int i = 0; i < framesPerSecond; i++)
            {
                gun.LastShotTiming = NetworkEnviroment.TimeManager.CurrentTime;
                App.Frame(_frame);
            }
            float way = 0;
            for (int i = 0; i < framesPerSecond; i++)
            {
                float before = barrels.LocalAngles.Z;
                App.Frame(_frame);
                way += Ease.Wrap(barrels.LocalAngles.Z - before, 360);
            }
            return way;
        }

        private void Play(float seconds)
        {
            for (double end = Clock.Now + seconds - 0.001; Clock.Now < end; )
                App.Frame(_frame);
        }
    }

    private sealed class Street(int framesPerSecond) : World.Field
    {
        /// <summary>How far a passing car pushes somebody whom it grazes, in metres.</summary>
        public float Graze()
        {
            SceneObject car = Put("vehicles/Pickup", Middle + new Vector3(1.2f, 0.3f, -5));
            Hero.Object.Position = Middle;
            Wait(2);
            for (int i = 0; i < 6 * framesPerSecond; i++)
            {
                Body body = car.Get<Body>()!;
                body.Velocity = body.Velocity with { Z = 1.3f };
                App.Frame(1f / framesPerSecond);
            }
            return Vector3.Distance(Hero.Object.Position, Middle);
        }
    }

    private sealed class Rewards(int framesPerSecond) : ClickedTest
    {
        /// <summary>For how many seconds the bar of the victory chest and the badges move.</summary>
        public (float Chest, float Badges) Watch()
        {
            ScreenSamples.Open(UIScreens.PostmatchScreen);
            Slider chest = Find("Chest/Points").Get<Slider>()!;
            List<float> points = [],
                places = [0];
            for (int i = 0; i < 8 * framesPerSecond; i++)
            {
                App.Frame(1f / framesPerSecond);
                points.Add(chest.Value);
                places.Add(
                    Shown<PostmatchAchievementInfo>().Select(badge => badge.Rect.X).DefaultIfEmpty().Max()
                );
            }
            return (FindLongestMove(points), FindLongestMove(places));
        }

        private float FindLongestMove(List<float> values)
        {
            int longest = 0,
                frames = 0;
            for (int i = 1; i < values.Count; i++)
            {
                frames = values[i] != values[i - 1] ? frames + 1 : 0;
                longest = Math.Max(longest, frames);
            }
            return (float)longest / framesPerSecond;
        }
    }

    [Fact]
    public void A_battle_ends_the_same_at_every_frame_rate()
    {
        List<string> reports = [];
        foreach (int rate in (int[])[30, 60, 144, 300])
        {
            using Battle battle = new(rate);
            reports.Add($"{battle.Fight()}");
        }
        Assert.True(reports.TrueForAll(r => r == reports[0]), string.Join("\n", reports));
    }

    [Fact]
    public void Nobody_is_slow_to_aim_at_a_high_frame_rate()
    {
        double[] times = Array.ConvertAll([60, 144, 200], rate =>
        {
            using Battle battle = new(rate);
            return battle.Aim();
        });
        Assert.True(times.Max() < times[0] + 0.15, string.Join(", ", times));
    }

    [Fact]
    public void Barrels_coast_about_as_far_at_every_frame_rate()
    {
        float[] ways = Array.ConvertAll([30, 60, 240], rate =>
        {
            using Battle battle = new(rate);
            return battle.CoastBarrels();
        });
        Assert.True(ways.Max() < ways.Min() * 1.5f, string.Join(", ", ways));
    }

    [Fact]
    public void A_grazing_car_pushes_as_far_at_every_frame_rate()
    {
        float[] ways = Array.ConvertAll([30, 60, 240], rate =>
        {
            using Street street = new(rate);
            return street.Graze();
        });
        Assert.True(ways.Min() > 0.3f && ways.Max() < ways.Min() + 0.1f, string.Join(", ", ways));
    }

    [Fact]
    public void Rewards_move_as_long_at_every_frame_rate()
    {
        foreach (int rate in (int[])[30, 60, 240])
        {
            using Rewards rewards = new(rate);
            (float chest, float badges) = rewards.Watch();
            Assert.Equal(1 / 3f, chest, 0.05f);
            Assert.Equal(1 / 6f, badges, 0.05f);
        }
    }
}
