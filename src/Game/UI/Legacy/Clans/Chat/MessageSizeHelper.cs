namespace Game.UI;

/// <summary>Tells how high a message will be, by setting it in a text that nobody sees.</summary>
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
