namespace Game;

public sealed class LeagueData : ItemWithId<LeagueIdEnum, LeagueId>
{
    public string name = "";
    public Sprite? icon;

    /// <summary>The lowest first.</summary>
    public SubLeagueData[] SubLeagues = [];
}
