namespace Game;

public enum TeamId
{
    NONE = -1,
    GANG,
    SWAT,

    /// <summary>The monsters of the scavenging mode.</summary>
    ZOMBIE,
    Count,
}
