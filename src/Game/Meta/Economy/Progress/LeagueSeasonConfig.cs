namespace Game;

public sealed class LeagueSeasonConfig : ConfigSingleton<LeagueSeasonConfig>
{
    public LeagueSeasonData[] seasons = [];

    /// <summary>Unix time in seconds.</summary>
    public int firstSeasonStartTime = 100;

    private readonly ItemCache<LeagueSeasonData> _seasonsCache = new();

    public LeagueSeasonData? GetSeason(LeagueSeasonId id) => _seasonsCache.GetObject(seasons, id.value);
}
