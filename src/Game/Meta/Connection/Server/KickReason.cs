namespace Game.Meta;

/// <summary>Why the server has closed the connection. From 4000 on only an update of the server lets one back in.</summary>
public enum KickReason
{
    Multilogin = 4000,
    UpdateRequired = 4001,
    ServerIsUpdating = 4002,
}
