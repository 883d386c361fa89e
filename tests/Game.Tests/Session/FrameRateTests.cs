using Engine;

namespace Game.Tests.Session;

[Collection("App")]
public sealed class FrameRateTests
{
    /// <summary>The same battle from the same moment on, in frames of another length.</summary>
    private sealed class Battle(int framesPerSecond) : QuayTest
    {
        private readonly float _frame = 1f / framesPerSecond;

        public string Fight()
        {
            List<string> report = [];
            _enemy.BattleEntity.isTarget = true;
            foreach (
                string ability in (string[])
                    ["SpringClean", "Lighthouse", "ThreeStrikes", "OpenFlame", "BugJar"]
            )
            {
                Stand(_owner, 0);
                Stand(_enemy, 4);
                AbstractAbility skill = Learn(ability);
                App.Frame(0.03f);
                skill.Use(_owner, 1);
                Play(4.5f);
                report.Add($"{ability} {Health - _enemy.Health.GetValue()}");
                skill.Object.IsActive = false;
            }
            return string.Join(", ", report);
        }

        private void Play(float seconds)
        {
            for (double end = Clock.Now + seconds - 0.001; Clock.Now < end; )
                App.Frame(_frame);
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
}
