namespace Game;

/// <summary>The player's squad.</summary>
[Pending("the model")]
public partial class Group
{
    public static void HandleMetaServerEvent(Meta.AbstractEvent message) { }

    public static void Clear() { }

    /// <summary>Members and leader; 0 without a squad.</summary>
    public static int Size => 0;

    public static void RespondToInvite(
        string groupId,
        bool accept,
        Action<Meta.RespondToGroupInviteRequest.ResultType>? answered,
        Action? failed
    ) => failed?.Invoke();

    /// <summary>The squad of this id is left.</summary>
    public static void OnKicked(string groupId) { }
}
