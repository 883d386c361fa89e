namespace Game;

/// <summary>The player's friends.</summary>
[Pending("the model")]
public partial class Friends
{
    public static Friends Instance { get; } = new();

    public int FriendsCount => 0;

    /// <summary>Who waits for an answer.</summary>
    public int InvitersCount => 0;

    public static void HandleMetaServerEvent(Meta.AbstractEvent message) { }

    public static void Clear() { }
}
