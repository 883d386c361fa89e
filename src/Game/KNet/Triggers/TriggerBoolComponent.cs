namespace KNet;

/// <summary>A signal with a yes or no.</summary>
public sealed class TriggerBoolComponent : TriggerComponent<TriggerBoolComponent.TriggerBoolMessage>
{
    /// <summary>What the next event carries.</summary>
    public bool value;

    protected override void Fill(TriggerBoolMessage msg) => msg.value = value;

    public sealed class TriggerBoolMessage() : AbstractTriggerMessage(MessageType.TriggerBool)
    {
        public bool value;

        public override void List(Fields f) => f.Bool(ref value);
    }
}
