namespace Game.Meta;

/// <summary>
/// Why the server has closed the connection. From 4000 on, the client reconnects automatically only for
/// <see cref="ServerIsUpdating"/>.
/// </summary>
public enum KickReason
{
    Multilogin = 4000,
    UpdateRequired = 4001,
    ServerIsUpdating = 4002,
}
