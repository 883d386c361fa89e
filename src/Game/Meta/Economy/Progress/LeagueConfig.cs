namespace Game;

/// <summary>The leagues, and the calculation of a player's league from star points.</summary>
public sealed class LeagueConfig : ConfigSingleton<LeagueConfig>
{
    /// <summary>Range of star points between two stars.</summary>
    public sealed class LeagueStateData
    {
        public int starPointsFrom;

        /// <summary>Inclusive.</summary>
        public int starPointsTo;
        public LeagueId leagueId;
        public SubLeagueId subLeagueId;
        public int numStarsInSubLeague;

        /// <summary>The player has all stars of the highest league, so there is no next one.</summary>
        public bool IsTop => starPointsFrom == starPointsTo;

        /// <param name="points">Points since the last star.</param>
        /// <param name="length">Points between the last star and the next.</param>
        public float GetNormalizedProgressForCurrentStar(out int points, out int length)
        {
            points = Account.Instance.LeagueStarPoints - starPointsFrom;
            length = starPointsTo - starPointsFrom;
            return length == 0 ? 0 : Math.Clamp((float)points / length, 0, 1);
        }
    }

    /// <summary>A range of stars, counted from the lowest league.</summary>
    public sealed class RangeInt
    {
        public static readonly RangeInt defaultRange = new();

        public int minStars;
        public int maxStars = 1;

        public float NormalizedProgress(int value) =>
            value <= minStars ? 0
            : value < maxStars ? (float)(value - minStars) / (maxStars - minStars)
            : 1;

        public int PercentProgressMax100(int value) => (int)MathF.Floor(NormalizedProgress(value) * 100);

        public int GetLocalStarCount(int playerStarCount) =>
            Math.Clamp(playerStarCount - minStars, 0, maxStars - minStars);
    }

    /// <summary>Lowest league first.</summary>
    public LeagueData[] leagues = [];
    public SubLeagueId lastSubleague;

    private readonly ItemCache<LeagueData> _leagueCache = new();
    private readonly ItemCache<SubLeagueData> _subLeagueCache = new();
    private List<LeagueStateData>? _leagueStateData;
    private readonly Dictionary<LeagueData, RangeInt> _leagueStarRanges = [];
    private readonly Dictionary<SubLeagueData, RangeInt> _subLeagueStarRanges = [];

    private List<LeagueStateData> States => _leagueStateData ??= BuildLeagueStateData(false);

    public LeagueData? GetLeague(LeagueId id) => _leagueCache.GetObject(leagues, id.value);

    public SubLeagueData? GetSubLeague(SubLeagueId id)
    {
        if (_subLeagueCache.ShouldInitCache)
            foreach (LeagueData league in leagues)
                _subLeagueCache.AddToCache(league.SubLeagues);
        return _subLeagueCache.GetManualBuiltCacheObject(id.value);
    }

    public LeagueStateData? GetLastSubLeagueState() =>
        GetLastSubLeagueState(Account.Instance.LeagueStarPoints);

    /// <summary>When the last star of a sub-league is reached, the next sub-league has already begun.</summary>
    public LeagueStateData? GetLastSubLeagueState(int starPoints) =>
        States.FindLast(state => state.starPointsFrom <= starPoints);

    public int GetSubLeagueStars(SubLeagueId id) => GetSubLeagueStars(id, Account.Instance.LeagueStarPoints);

    public int GetSubLeagueStars(SubLeagueId id, int starPoints) =>
        States
            .Where(state => state.subLeagueId == id && state.starPointsFrom <= starPoints)
            .Select(state => state.numStarsInSubLeague)
            .DefaultIfEmpty()
            .Max();

    /// <summary>Calculates a player's star points from the position. Null if the sub-league does not exist.</summary>
    /// <param name="points">Points since the last star.</param>
    public int? GetStarPoints(SubLeagueId id, int stars, int points)
    {
        LeagueStateData? state = States.FindLast(state =>
            state.subLeagueId == id && state.numStarsInSubLeague <= stars
        );
        if (state is { IsTop: false })
            points = Math.Min(points, state.starPointsTo - state.starPointsFrom);
        return state?.starPointsFrom + points;
    }

    /// <param name="skipStarRangesForExport">Returns one state per sub-league instead of one per star.</param>
    public List<LeagueStateData> BuildLeagueStateData(bool skipStarRangesForExport)
    {
        List<LeagueStateData> states = [];
        int total = 0;
        foreach (LeagueData league in leagues)
        foreach (SubLeagueData part in league.SubLeagues)
        {
            if (skipStarRangesForExport)
            {
                Add(league, part, 0, part.numPointsForStar * part.numStars);
                total += part.numPointsForStar * part.numStars;
                continue;
            }
            for (int stars = 0; stars < part.numStars; stars++)
            {
                Add(league, part, stars, part.numPointsForStar - 1);
                total += part.numPointsForStar;
            }
            Add(league, part, part.numStars, 0);
        }
        return states;

        void Add(LeagueData league, SubLeagueData part, int stars, int length) =>
            states.Add(
                new()
                {
                    starPointsFrom = total,
                    starPointsTo = total + length,
                    leagueId = league.id,
                    subLeagueId = part.id,
                    numStarsInSubLeague = stars,
                }
            );
    }

    public RangeInt GetLeagueStarRange(LeagueData league)
    {
        BuildMinMaxData();
        return _leagueStarRanges.GetValueOrDefault(league, RangeInt.defaultRange);
    }

    public RangeInt GetSubLeagueStarRange(SubLeagueData subLeague)
    {
        BuildMinMaxData();
        return _subLeagueStarRanges.GetValueOrDefault(subLeague, RangeInt.defaultRange);
    }

    private void BuildMinMaxData()
    {
        if (_leagueStarRanges.Count > 0)
            return;
        int stars = 0;
        foreach (LeagueData league in leagues)
        {
            int before = stars;
            foreach (SubLeagueData part in league.SubLeagues)
            {
                int first = _subLeagueStarRanges.Count == 0 ? 0 : stars + 1;
                stars += part.numStars;
                _subLeagueStarRanges[part] = new() { minStars = first, maxStars = stars };
            }
            _leagueStarRanges[league] = new()
            {
                minStars = _leagueStarRanges.Count == 0 ? before : before + 1,
                maxStars = stars,
            };
        }
    }
}
