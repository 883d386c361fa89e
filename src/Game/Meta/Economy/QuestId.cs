namespace Game;

/// <summary>The number of a quest; 0 is none.</summary>
public record struct QuestId(int value);
