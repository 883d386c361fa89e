namespace Game;

/// <summary>Appearance of chat wheel phrases.</summary>
public sealed class ChatWheelConfig : ConfigSingleton<ChatWheelConfig>
{
    public sealed class ChatWheelElement
    {
        public bool teamOnly;
        public ChatWheelMessageId chatMessage;
        public Sprite? icon;
    }

    /// <summary>Seconds for which a phrase is shown above a character.</summary>
    [Authored]
    private float _showTime = 3;

    /// <summary>Colour of phrases that are only visible to the team.</summary>
    [Authored]
    private Color _teamMessageColor = new(1, 1, 1);

    [Authored]
    private Color _tauntColor = new(1, 1, 1);

    [Authored]
    private ChatWheelElement[] _elements = [];

    public float ShowTime => _showTime;
    public Color TeamMessageColor => _teamMessageColor;
    public Color TauntColor => _tauntColor;
    public ChatWheelElement[] Elements => _elements;

    public Sprite? GetChatMessageSprite(ChatWheelMessageId id) => Find(id)?.icon;

    public bool IsTeamOnlyMessage(ChatWheelMessageId id) => Find(id)?.teamOnly ?? false;

    private ChatWheelElement? Find(ChatWheelMessageId id) => Array.Find(_elements, e => e.chatMessage == id);
}
