namespace Game;

public sealed class PatchRewards
{
    public int softCurrencyReward;
    public int hardCurrencyReward;
    public int battleScoreReward;
    public int experience;
    public int victoryChestPoints;
    public int ratingStars;
}
