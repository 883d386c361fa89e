namespace Game;

/// <summary>A hero as the player knows him.</summary>
public record struct ActiveUpdateHeroStruct(int level, bool available, int shards);
