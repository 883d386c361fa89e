using Engine;

namespace Game.Tests;

public class MetaTestTests : DeveloperTest
{
    [Fact]
    public void Both_runs_reach_their_summary()
    {
        Obey = (command, account) =>
        {
            if (command == "next_daily_reward")
                account.secondsUntilDailyReward = 0;
        };
        Click("Meta Debug");
        Click("Cheats2");
        Click("! Test Meta");

        Click("Begin Tests");
        Run(2);
        Assert.Equal("reset_account", Commands[0]);
        Assert.Equal(8, Commands.Count(command => command == "next_daily_reward"));
        Assert.True(IsShown("[OK] Daily Bonus complete with no errors"));
        Click("1. Daily Bonus log");
        Assert.True(IsShown("[OK] claim daily bonus (8) passed, num rewards: "));

        // This server promises everything and gives nothing.
        Commands.Clear();
        Click("Test Migration");
        Run(2);
        Click("1. Migration Test - Hero (5 err.) log");
        Assert.Fail(string.Join('\n', TestDesktop.OverlayTexts));
        Assert.True(IsShown("[!!] Migration Test - Hero has errors: "));
        Assert.Contains(TestDesktop.OverlayTexts, text => text.StartsWith("[OK]   Num failed: 1"));

        Click("Close");
        Assert.False(IsShown("Meta Tester"));
    }
}
