namespace Game;

/// <summary>A snapshot of a hero's progress, to detect changes.</summary>
public record struct ActiveUpdateHeroStruct(int level, bool available, int shards);
