namespace Game.Meta;

/// <summary>The player was removed from the squad.</summary>
public sealed class GroupKickEvent() : AbstractEvent(EventType.GroupKick)
{
    public string groupId = "";

    public override void List(Wire w) => w.Str(ref groupId);
}
