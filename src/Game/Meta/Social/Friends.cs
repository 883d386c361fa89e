namespace Game;

/// <summary>The player's friends.</summary>
[Pending("the model")]
public partial class Friends
{
    public static void HandleMetaServerEvent(Meta.AbstractEvent message) { }

    public static void Clear() { }
}
