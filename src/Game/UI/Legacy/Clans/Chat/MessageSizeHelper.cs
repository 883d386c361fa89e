namespace Game.UI;

/// <summary>Measures the height of a message with a hidden text.</summary>
public sealed class MessageSizeHelper : Component
{
    [Authored]
    private Text _textField = null!;

    public float ProcessMessage(ChatComponent.MessageData messageData)
    {
        string name = ClansConfig.FormatName(messageData.name, messageData.tag, messageData.tagColor);
        _textField.Value = name + "\n" + messageData.message;
        return _textField.PreferredHeight;
    }
}
