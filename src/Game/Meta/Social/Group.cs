namespace Game;

/// <summary>The player's squad.</summary>
[Pending("the model")]
public partial class Group
{
    public static void HandleMetaServerEvent(Meta.AbstractEvent message) { }

    public static void Clear() { }
}
