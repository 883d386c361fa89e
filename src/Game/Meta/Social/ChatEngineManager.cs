using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>Chat of the squad and the clan. Joins and leaves their channels together with the player.</summary>
public sealed partial class ChatEngineManager : SingletonCrossSceneAutoCreate<ChatEngineManager>
{
    // Maximum length of names in received messages.
    private const int LongestName = 64;
    private const int LongestBody = 500;

    /// <summary>Control characters, which are removed because a message has only one line.</summary>
    [GeneratedRegex(@"\p{Cc}+")]
    private static partial Regex Control { get; }

    public record struct Message
    {
        public string author;

        /// <summary>Tag of the sender's clan.</summary>
        public string tag;
        public int tagColor;
        public string body;

        // Set when the message is received.
        public string playerId;

        /// <summary>Local time of arrival.</summary>
        public DateTime time;
        public int avataId;
    }

    /// <summary>A chat client and the channel it is subscribed to.</summary>
    private sealed class Line
    {
        public IChatClient? client;
        public string? channelId;
    }

    private readonly Line _group = new();
    private readonly Line _clan = new();

    /// <summary>
    /// Defaults to the service from the settings, unless another is assigned before the game starts. If null, the UI
    /// does not offer chat.
    /// </summary>
    public static IChatService? Service
    {
        get => field ??= NatsChat.Open(ServicesConfig.Instance.chat);
        set;
    }

    public event Action<Message>? OnNewGroupMessage;
    public event Action<Message>? OnNewClanMessage;

    /// <summary>Raised when the player's clan channel has changed.</summary>
    public event Action? OnClanChange;

    protected override void OnWake()
    {
        OnAccountChanged();
        Account.OnChanged += OnAccountChanged;
        Group.Instance.onChanged += OnGroupChanged;
        Clan.onChanged += OnClanChanged;
        OnGroupChanged(Group.Instance.GroupInfo);
        OnClanChanged();
    }

    protected override void OnDestroyed()
    {
        Account.OnChanged -= OnAccountChanged;
        Group.Instance.onChanged -= OnGroupChanged;
        Clan.onChanged -= OnClanChanged;
        _group.client?.Dispose();
        _clan.client?.Dispose();
    }

    /// <summary>Reconnects with the new identity if another player has logged in.</summary>
    private void OnAccountChanged()
    {
        ServicesConfig keys = ServicesConfig.Instance;
        Init(_group, keys.groupChatSubscribeKey, keys.groupChatPublishKey);
        Init(_clan, keys.clanChatSubscribeKey, keys.clanChatPublishKey);
    }

    private void Init(Line line, string subscribeKey, string publishKey)
    {
        string userId = Account.Instance.PlayerId;
        if (Service == null || line.client?.UserId == userId)
            return;
        line.client?.Dispose();
        line.client = Service.Connect(subscribeKey, publishKey, userId);
        line.client.Heard += Hear;
        if (line.channelId != null)
            line.client.Subscribe(line.channelId);
    }

    private void OnGroupChanged(Meta.GroupInfo? group)
    {
        if (group is not { GroupSize: > 1 })
            ExitChat(_group);
        else
            EnterChat(_group, "group" + group.groupId + VersionsConfig.gameVersion, null);
    }

    private void OnClanChanged()
    {
        if (Clan.IsEmpty || Clan.ClanInfo is not { } clan)
            ExitChat(_clan);
        else
            EnterChat(_clan, "clan" + clan.clanId, OnClanChange);
    }

    private static void EnterChat(Line line, string channelId, Action? onChannelChange)
    {
        if (line.channelId == channelId)
            return;
        ExitChat(line);
        line.channelId = channelId;
        line.client?.Subscribe(channelId);
        onChannelChange?.Invoke();
    }

    private static void ExitChat(Line line)
    {
        if (line.channelId == null)
            return;
        line.client?.Unsubscribe(line.channelId);
        line.channelId = null;
    }

    private void Hear(ChatPost post)
    {
        if (!TryParse(post, out Message message))
            return;
        if (post.Channel == _group.channelId)
            OnNewGroupMessage?.Invoke(message);
        if (post.Channel == _clan.channelId)
            OnNewClanMessage?.Invoke(message);
    }

    /// <summary>Validates a received message, which may contain arbitrary data.</summary>
    private static bool TryParse(ChatPost post, out Message message)
    {
        message = default;
        try
        {
            message = ParseMessage(
                post.Payload ?? throw new FormatException("It has no fields"),
                post.TimeToken
            );
            if (post.Publisher == null || post.Publisher == message.playerId)
                return true;
            Logger.LogWarning("Dropped a chat message sent in somebody else's name");
        }
        catch (Exception e)
            when (e
                    is FormatException
                        or KeyNotFoundException
                        or InvalidCastException
                        or OverflowException
                        or ArgumentException
            )
        {
            Logger.LogException(e);
        }
        return false;
    }

    internal static Message ParseMessage(IReadOnlyDictionary<string, object?> payload, long timeToken)
    {
        return new()
        {
            author = Text(payload["author"], LongestName),
            tag = payload.TryGetValue("tag", out object? tag) ? Text(tag, LongestName) : "",
            tagColor = Number("tagColor"),
            body = Text(payload["body"], LongestBody),
            playerId = payload["playerId"] as string ?? "",
            time = DateTimeOffset.FromUnixTimeSeconds(timeToken / 10_000_000).LocalDateTime,
            avataId = Number("avataId"),
        };

        int Number(string key) =>
            Convert.ToInt32(payload.GetValueOrDefault(key), CultureInfo.InvariantCulture);

        static string Text(object? value, int longest)
        {
            string text = Control.Replace(
                Encoding.UTF8.GetString(Convert.FromBase64String((string)value!)),
                " "
            );
            if (text.Length <= longest)
                return text;
            return text[..(char.IsHighSurrogate(text[longest - 1]) ? longest - 1 : longest)];
        }
    }

    public void SendGroupMessage(Message message, Action? success, Action? failure) =>
        SendChatMessage(_group, message, success, failure);

    public void SendClanMessage(Message message, Action? success, Action? failure) =>
        SendChatMessage(_clan, message, success, failure);

    /// <summary>Always sends the local player's own name and avatar, whatever the message contains.</summary>
    private static void SendChatMessage(Line line, Message message, Action? success, Action? failure)
    {
        if (line is not { client: { } client, channelId: { } channelId })
        {
            failure?.Invoke();
            return;
        }
        Dictionary<string, object?> payload = new()
        {
            ["author"] = Code(message.author),
            ["tag"] = Code(message.tag),
            ["tagColor"] = message.tagColor,
            ["body"] = Code(message.body),
            ["playerId"] = Account.Instance.PlayerId,
            ["avataId"] = Account.Instance.AvatarCurrent.value,
        };
        client.Publish(channelId, payload, error =>
        {
            if (error == null)
            {
                success?.Invoke();
                return;
            }
            Logger.LogError(error);
            failure?.Invoke();
        });

        static string Code(string? text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text ?? ""));
    }

    public void RetriveGroupChatHistory(Action<List<Message>> success, Action? failure) =>
        RetriveChatHistory(_group, success, failure);

    public void RetriveClanChatHistory(Action<List<Message>> success, Action? failure) =>
        RetriveChatHistory(_clan, success, failure);

    private static void RetriveChatHistory(Line line, Action<List<Message>> success, Action? failure)
    {
        int count = ClansConfig.Instance.chatHistoryMessagesCount;
        if (count == 0)
            success([]);
        else if (line is { client: { } client, channelId: { } channelId })
            client.GetHistory(channelId, count, posts =>
            {
                if (posts == null)
                {
                    failure?.Invoke();
                    return;
                }
                List<Message> messages = [];
                foreach (ChatPost post in posts.TakeLast(count))
                    if (TryParse(post, out Message message))
                        messages.Add(message);
                success(messages);
            });
        else
            failure?.Invoke();
    }
}
