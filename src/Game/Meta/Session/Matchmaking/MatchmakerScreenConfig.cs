namespace Game;

/// <summary>Hints and news shown during matchmaking.</summary>
public sealed class MatchmakerScreenConfig : ConfigSingleton<MatchmakerScreenConfig>
{
    public sealed class Technic
    {
        public string name = "";
        public string details = "";
        public string description = "";
        public Sprite? portrait;
    }

    public HeroId[] heroes = [];
    public Technic[] technic = [];
    public LocationData[] locations = [];
    public GameplayHintData[] hints = [];
}
