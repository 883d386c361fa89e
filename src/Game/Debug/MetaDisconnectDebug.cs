namespace Game;

/// <summary>Makes the connection to the server fail on purpose.</summary>
public sealed partial class MetaDisconnectDebug : Component
{
    public static bool IsActive;
}
