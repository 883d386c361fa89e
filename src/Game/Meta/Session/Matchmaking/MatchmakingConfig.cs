namespace Game;

/// <summary>Weights used by the matchmaker on the server, stored with the game's settings.</summary>
public sealed class MatchmakingConfig : ConfigSingleton<MatchmakingConfig>
{
    public sealed class MinPlayersByTime
    {
        /// <summary>Waiting time in seconds.</summary>
        public int time;
        public int minPlayers;
    }

    public sealed class MinPlayersByRating
    {
        public int rating;
        public MinPlayersByTime[] minPlayersByTime = [];
    }

    public sealed class MaxRatingDelta
    {
        public int fromRating;
        public int toRating;
        public int maxDelta;
    }

    public float normalGearScoreRange;
    public float maxRatingGearScoreBonus;
    public int minPvpRating;
    public int maxConsiderableRating;
    public int maxGroupRatingDelta;
    public int maxRating;
    public MinPlayersByRating[] minPlayersByRating = [];
    public MaxRatingDelta[] maxRatingDeltas = [];
}
