namespace Game;

public sealed class MatchMakerData
{
    public string MatchId = "";
}
