namespace Game;

public sealed class LeagueData : ItemWithId<LeagueIdEnum, LeagueId>
{
    public string name = "";
    public Sprite? icon;

    /// <summary>Of its icons.</summary>
    public Color color = Color.White;

    /// <summary>The lowest first.</summary>
    public SubLeagueData[] SubLeagues = [];
}
