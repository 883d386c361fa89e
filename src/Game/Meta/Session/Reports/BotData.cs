namespace Game;

public sealed class BotData
{
    public string BotId { get; set; } = "";
    public TeamId Team { get; set; }
    public string Name { get; set; } = "";
    public string CountryCode { get; set; } = "";
    public int AvatarId { get; set; }
    public int Rating { get; set; }
    public int Experience { get; set; }
    public List<int> PresetIndices { get; set; } = [];
}
