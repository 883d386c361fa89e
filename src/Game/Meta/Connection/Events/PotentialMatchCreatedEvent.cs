namespace Game.Meta;

public sealed class PotentialMatchCreatedEvent() : AbstractEvent(EventType.PotentialMatchCreated)
{
    public MatchInfo matchInfo = new();

    public override void List(Wire w) => w.Record(ref matchInfo);
}
