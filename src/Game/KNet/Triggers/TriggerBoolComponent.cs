namespace KNet;

/// <summary>An event with a Boolean value.</summary>
public sealed class TriggerBoolComponent : TriggerComponent<TriggerBoolComponent.TriggerBoolMessage>
{
    /// <summary>The value of the next event.</summary>
    public bool value;

    protected override void Fill(TriggerBoolMessage msg) => msg.value = value;

    public sealed class TriggerBoolMessage() : AbstractTriggerMessage(MessageType.TriggerBool)
    {
        public bool value;

        public override void List(Fields f) => f.Bool(ref value);
    }
}
