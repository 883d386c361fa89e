namespace Game;

/// <summary>The server environment that the game connects to.</summary>
public enum EGameServer
{
    AWS1,
    AWS2,
    DUNMERE,
    AWS3,
    AWS4,
}
