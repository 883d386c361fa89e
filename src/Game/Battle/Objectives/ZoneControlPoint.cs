namespace Game;

/// <summary>A zone of the zone-control mode.</summary>
public sealed class ZoneControlPoint : FastBehaviour
{
    /// <summary>Whole seconds that each player has spent here, by player id.</summary>
    public Dictionary<string, int> SecondsOnPoint { get; } = [];
}
