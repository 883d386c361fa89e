/*
 * Runs the two automatic account tests of the Meta Tester window against the fake server and reads
 * their summaries from the overlay. One run succeeds because the server plays along, the other has
 * to notice that nothing happened.
 */
namespace Game.Tests;

public class MetaTestTests : DeveloperTest
{
    [Fact]
    public void Both_runs_reach_their_summary()
    {
        // Clearing the wait lets the next daily reward be claimed at once; without it the eight
        // claims in a row could not pass.
        Obey = command =>
        {
            if (command == "next_daily_reward")
                Record.secondsUntilDailyReward = 0;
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

        // This server confirms every command and executes none.
        Commands.Clear();
        Click("Test Migration");
        Run(2);
        Assert.Equal(4, Commands.Count(command => command.StartsWith("force_open_rewards_")));
        Assert.True(IsShown("[!!] Migration Test - Hero has errors: "));
        Assert.True(IsShown("  Num failed: 1"));
        Click("1. Migration Test - Hero (5 err.) log");
        // The command to give the hero was confirmed, but the account still lacks him, so the
        // tester must judge by the account and not by the reply.
        Assert.True(IsShown("[!!] Give hero (Brennick) failed (no hero in account!)"));

        Click("Close");
        Assert.False(IsShown("Meta Tester"));
    }
}
