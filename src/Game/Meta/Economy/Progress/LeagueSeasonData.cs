namespace Game;

public sealed class LeagueSeasonData : ItemWithId<LeagueSeasonIdEnum, LeagueSeasonId>
{
    public string name = "";
    public Sprite? icon;
    public int durationSeconds = 1;
}
