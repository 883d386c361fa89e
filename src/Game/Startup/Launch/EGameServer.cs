namespace Game;

/// <summary>The server environment that a run talks to.</summary>
public enum EGameServer
{
    AWS1,
    AWS2,
    DUNMERE,
    AWS3,
    AWS4,
}
