using System.Text;
using Engine;
using Message = Game.ChatEngineManager.Message;

namespace Game.Tests.Social;

public class ChatTests : SocialTest
{
    /// <summary>Whoever says something is heard by all who listen there.</summary>
    private sealed class Loopback : IChatService
    {
        public readonly List<ChatPost> Posts = [];
        private readonly List<Client> _clients = [];

        public IEnumerable<(string User, string Channel)> Listeners =>
            _clients.SelectMany(client => client.Channels.Select(channel => (client.UserId, channel)));

        public IChatClient Connect(string subscribeKey, string publishKey, string userId)
        {
            _clients.Add(new(this, userId));
            return _clients[^1];
        }

        public void Say(string channel, string author, string id, string body, string? publisher = null)
        {
            static string Code(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
            Post(
                new(
                    channel,
                    new Dictionary<string, object?>
                    {
                        ["author"] = Code(author),
                        ["body"] = Code(body),
                        ["playerId"] = id,
                    },
                    15_000_000_009_999_999,
                    publisher
                )
            );
        }

        public void Post(ChatPost post)
        {
            Posts.Add(post);
            foreach (Client client in _clients)
                client.Hear(post);
        }

        private sealed class Client(Loopback hub, string userId) : IChatClient
        {
            public readonly List<string> Channels = [];

            public string UserId => userId;

            public event Action<ChatPost>? Heard;

            public void Hear(ChatPost post)
            {
                if (Channels.Contains(post.Channel))
                    Heard?.Invoke(post);
            }

            public void Subscribe(string channel) => Channels.Add(channel);

            public void Unsubscribe(string channel) => Channels.Remove(channel);

            public void Publish(
                string channel,
                IReadOnlyDictionary<string, object?> payload,
                Action<string?> done
            )
            {
                hub.Post(new(channel, payload, 0, userId));
                done(null);
            }

            public void GetHistory(string channel, int count, Action<IReadOnlyList<ChatPost>?> done) =>
                done([.. hub.Posts.Where(post => post.Channel == channel)]);

            public void Dispose() => hub._clients.Remove(this);
        }
    }

    [Fact]
    public void Talk_follows_the_squad_and_bad_messages_are_dropped()
    {
        ExpectError("It has no fields");
        ExpectError("not a valid Base-64 string");
        Loopback hub = new();
        ChatEngineManager.Service = hub;
        ChatEngineManager chat = ChatEngineManager.Instance;
        List<Message> heard = [];
        chat.OnNewGroupMessage += heard.Add;

        Group.Instance.UpdateInfo(Squad(1, "me"), false);
        Assert.Empty(hub.Listeners);
        Group.Instance.UpdateInfo(Squad(2, "me", "a"), false);
        const string Channel = "groupg2020101900";
        Assert.Equal([("me", Channel)], hub.Listeners);

        chat.SendGroupMessage(
            new()
            {
                author = "Mé",
                body = "<b>hi",
                playerId = "x",
            },
            null,
            null
        );
        hub.Say(Channel, "a", "a", new string('a', 9999) + "\n");
        hub.Say(Channel, "me", "me", "I am not", publisher: "a");
        hub.Say("elsewhere", "a", "a", "?");
        hub.Post(new(Channel, new Dictionary<string, object?> { ["author"] = "%", ["body"] = 1 }, 1));
        hub.Post(new(Channel, null, 1));
        Assert.Equal([("Mé", "<b>hi", "me")], heard.Take(1).Select(m => (m.author, m.body, m.playerId)));
        Assert.Equal((2, 500), (heard.Count, heard[1].body.Length));
        Assert.Equal(DateTimeOffset.FromUnixTimeSeconds(1_500_000_000).LocalDateTime, heard[1].time);

        int known = -1;
        chat.RetriveGroupChatHistory(list => known = list.Count, null);
        Assert.Equal(2, known);

        // Another player on this device talks as himself, where he was.
        _record.playerId = "you";
        Game.Account.Instance.Init(_record, true);
        Assert.Equal([("you", Channel)], hub.Listeners);
        Group.Instance.Clear();
        Assert.Empty(hub.Listeners);
        chat.Object.DestroyNow();
    }
}
