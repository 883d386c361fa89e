namespace Game.Meta;

public sealed partial class MatchDoneEvent
{
    private void LogResult()
    {
        Logger.Log($"Rewards count: {rewards.Length}");
        foreach (Reward r in rewards)
            Logger.Log(
                $"Reward: reason: {r.reason}, softCurrency: {r.softCurrency}, experience: {r.experience}"
            );
        Logger.Log($"Patch rewards count: {patchRewards.Length}");
        foreach (PatchReward r in patchRewards)
            Logger.Log($"Patch reward: patchId: {r.patchId.value}, amount: {r.amount}");
        Logger.Log($"Rating delta: {ratingDelta}");
        Logger.Log($"Team: {team}");
        Logger.Log($"Winners: {winners}");
        Logger.Log($"Gang Score: {gangScore}");
        Logger.Log($"Swat Score: {swatScore}");
        Logger.Log($"Level Id: {levelId}");
        Logger.Log($"Players count: {players.Length}");
        foreach (Player p in players)
            Logger.Log(
                $"Player: playerId: {p.playerId}, name: {ClansConfig.FormatName(p.name, p.tag, p.tagColor)}, "
                    + $"team: {p.team}, avatarId: {p.avatarId}, rating: {p.rating}, kills: {p.kills}, "
                    + $"deaths: {p.deaths}, assists: {p.assists}, moneyCaseScore: {p.moneyCaseScore}"
            );
        Logger.Log($"Leaders count: {leaders.Length}");
        foreach (Leader leader in leaders)
            Logger.Log($"Leader: playerId: {leader.playerId}, metric: {leader.metric}");
        Logger.Log($"Levelup rewards count: {levelupRewards.Length}");
        Logger.Log($"Deaths count: {deaths.Length}");
        LogRoulette(rouletteResults);
        Logger.Log($"CustomMatch: {customMatch}");
    }

    internal static void LogRoulette(RouletteResult[] results)
    {
        Logger.Log($"RouletteResults count: {results.Length}");
        foreach ((int i, RouletteResult r) in results.Index())
            Logger.Log(
                $"RouletteResult {i}: state: {r.state}, chance: {r.chance}, chanceDelta: {r.chanceDelta}, "
                    + $"premiumChanceDelta: {r.premiumChanceDelta}, "
                    + $"energyRecoveryTimeout: {r.energyRecoveryTimeout}, "
                    + $"rewardsCount: {r.rewards.Length}, energy: {r.energy}"
            );
    }
}
