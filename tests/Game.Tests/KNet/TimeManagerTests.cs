/*
 * Checks the network clock against the engine loop: a component on a scene object advances the
 * clock on each fixed step and each frame, and records what it reports.
 */
using Engine;
using KNet;

namespace Game.Tests.KNet;

public class TimeManagerTests : GameTest
{
    private sealed class Driver : Component
    {
        public readonly List<(int Time, bool IsNew, bool Again)> Steps = [];

        protected override void OnStep()
        {
            TimeManager clock = NetworkEnviroment.TimeManager;
            clock.FixedUpdate();
            Steps.Add((clock.CurrentTime, clock.IsNewUpdate(), clock.IsNewUpdate()));
        }

        protected override void OnFrame() => NetworkEnviroment.TimeManager.Update();
    }

    [Fact]
    public void The_clock_ticks_on_steps_and_sends_on_every_second()
    {
        NetworkEnviroment.Init(NetworkType.Offline, new NetworkConfig());
        TimeManager clock = NetworkEnviroment.TimeManager;
        clock.Init(990);
        clock.IsNewUpdate();
        Driver driver = new SceneObject("clock").Add<Driver>();
        App.Frame(0.07f);
        // 70 ms hold four steps of 15 ms and leave 10 ms, the interpolation addition below. Every
        // second step is a sending one, and asking twice within a step gives the same answer.
        Assert.Equal(
            [(1005, false, false), (1020, true, true), (1035, false, false), (1050, true, true)],
            driver.Steps
        );
        Assert.Equal(10, clock.InterpolationAddition);
        Assert.Equal(1090, clock.ConvertToGameTime(1000, 0.1f));
        Assert.Equal(910, clock.ConvertToGameTime(1000, -0.1f));
    }
}
