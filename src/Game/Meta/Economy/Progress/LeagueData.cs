namespace Game;

public sealed class LeagueData : ItemWithId<LeagueIdEnum, LeagueId>
{
    public string name = "";
    public Sprite? icon;

    /// <summary>Colour of the league's icons.</summary>
    public Color color = Color.White;

    /// <summary>Lowest sub-league first.</summary>
    public SubLeagueData[] SubLeagues = [];
}
