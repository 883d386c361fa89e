namespace Game;

/// <summary>How the matchmaker weighs players. The server's, kept beside what the game reads.</summary>
public sealed class MatchmakingConfig : ConfigSingleton<MatchmakingConfig>
{
    public sealed class MinPlayersByTime
    {
        /// <summary>Seconds of waiting.</summary>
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
