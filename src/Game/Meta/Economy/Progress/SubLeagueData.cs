namespace Game;

public sealed class SubLeagueData : ItemWithId<SubLeagueIdEnum, SubLeagueId>
{
    public sealed class ItemPreview
    {
        /// <summary>Displayed starting with 1.</summary>
        public float Amount;
        public Sprite? Image;
        public bool UseRarity;
        public ItemRarity Rarity;
    }

    public string name = "";
    public Sprite? icon;
    public int rating = 100;
    public int numStars = 1;
    public int numPointsForStar;

    /// <summary>Reward for reaching the sub-league.</summary>
    public KitId leagueReachedReward;

    /// <summary>Reward for being in the sub-league at the end of the season.</summary>
    public KitId endSeasonReward;
    public KitId[] premiumEndSeasonRewards = [];
    public SubLeagueId subLeagueInNextSeason;
    public int numStarsInSubLeagueInNextSeason;
    public int numPointsRemovedOnDefeat;
    public int numPointsAddedOnVictory;
    public ItemPreview[] itemsPreview = [];

    public LeagueConfig.RangeInt StarRange => LeagueConfig.Instance.GetSubLeagueStarRange(this);
}
