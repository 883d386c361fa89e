using System.Text;
using Engine;
using Game.UI2;
using NATS.Client.Core;
using NATS.Client.JetStream;
using Message = Game.ChatEngineManager.Message;

namespace Game.Tests.Social;

[Trait("Needs", "Linux")]
public class ChatTests : SocialTest
{
    private const string SquadChannel = "groupg" + VersionsConfig.gameVersion;

    /// <summary>A chat service that delivers each message to all subscribers of its channel.</summary>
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
        Assert.Equal([("me", SquadChannel)], hub.Listeners);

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
        hub.Say(SquadChannel, "a", "a", new string('a', 9999) + "\n");
        hub.Say(SquadChannel, "me", "me", "I am not", publisher: "a");
        hub.Say("elsewhere", "a", "a", "?");
        hub.Post(new(SquadChannel, new Dictionary<string, object?> { ["author"] = "%", ["body"] = 1 }, 1));
        hub.Post(new(SquadChannel, null, 1));
        Assert.Equal([("Mé", "<b>hi", "me")], heard.Take(1).Select(m => (m.author, m.body, m.playerId)));
        Assert.Equal((2, 500), (heard.Count, heard[1].body.Length));
        Assert.Equal(DateTimeOffset.FromUnixTimeSeconds(1_500_000_000).LocalDateTime, heard[1].time);

        int known = -1;
        chat.RetriveGroupChatHistory(list => known = list.Count, null);
        Assert.Equal(2, known);

        // Another account on this device gets its own name and channels.
        _record.playerId = "you";
        Game.Account.Instance.Init(_record, true);
        Assert.Equal([("you", SquadChannel)], hub.Listeners);
        Group.Instance.Clear();
        Assert.Empty(hub.Listeners);
        chat.Object.DestroyNow();
    }

    [Fact]
    public void The_chat_tab_sends_what_was_typed_and_lists_the_messages()
    {
        Loopback hub = new();
        ChatEngineManager.Service = hub;
        Group.Instance.UpdateInfo(Squad(1, "me", "a"), false);
        Scenes.Load("Lobby");
        RunUntil(() => GameUI.Instance.OrNull() is { IsInitialized: true });
        GameUI.GetScreen(UIScreens.MainScreen)!.Object.Find("Purse/Friends")!.Get<Button>()!.Clicked.Raise();
        SceneObject screen = GameUI.GetScreen(UIScreens.FriendsScreen)!.Object;
        screen.Find("Choice/Chat")!.Get<Toggle>()!.IsOn = true;
        RunUntil(() => All<FriendsScreenChatTab>().Count == 1);
        SceneObject tab = All<FriendsScreenChatTab>()[0].Object;

        hub.Say(SquadChannel, "a", "a", "hello");
        TextInput field = tab.Find("Panel/Say/Words")!.Get<TextInput>()!;
        field.text = "over here";
        tab.Find("Panel/Say/Send")!.Get<Button>()!.Clicked.Raise();
        Assert.Equal("", field.text);
        string[] shown =
        [
            .. All<FriendsScreenMessage>()
                .Where(card => card.Object.IsActiveInTree)
                .OrderBy(card => card.Object.Index)
                .Select(card => card.Object.Find("Words")!.Get<Text>()!.Value),
        ];
        Assert.Equal(["[a] hello", $"[{Game.Account.Instance.Name}] over here"], shown);
        ChatEngineManager.Instance.Object.DestroyNow();

        List<T> All<T>()
            where T : Component
        {
            List<T> found = [];
            screen.GetAll(found, Search.Below);
            return found;
        }
    }

    [Fact]
    public void A_squad_talks_over_a_real_server_and_survives_its_outage()
    {
        ExpectError("The chat server");
        using ChatServer server = new();
        server.Start();
        ServicesConfig keys = ServicesConfig.Instance;
        (keys.chat, keys.groupChatSubscribeKey, keys.groupChatPublishKey) = (
            server.Address,
            ChatServer.User,
            ChatServer.Password
        );
        try
        {
            ChatEngineManager chat = ChatEngineManager.Instance;
            List<string> heard = [];
            chat.OnNewGroupMessage += message => heard.Add($"{message.playerId}: {message.body}");
            Group.Instance.UpdateInfo(Squad(1, "me", "a"), false);

            using IChatClient friend = Join("a"),
                stranger = Join("b"),
                late = Join("c");
            List<string?> friendHeard = [],
                strangerHeard = [];
            friend.Heard += post => friendHeard.Add(post.Payload?["playerId"] as string);
            stranger.Heard += post => strangerHeard.Add(post.Channel);
            friend.Subscribe(SquadChannel);
            foreach (string channel in new[] { "*", ">", "group*", SquadChannel + ".x", "x y" })
                stranger.Subscribe(channel);

            RunUntil(() => CountListeners(SquadChannel) == 2);
            Assert.True(Send("first"));
            Assert.True(Post(friend, "answer"));
            RunUntil(() => friendHeard.Count == 2 && heard.Count == 2);
            Assert.Equal(["me: first", "a: answer"], heard);
            string[] quick = [.. Enumerable.Range(0, 9).Select(n => $"{n}")];
            foreach (string body in quick)
                chat.SendGroupMessage(new() { body = body }, null, null);
            RunUntil(() => heard.Count == 11);
            Assert.Equal(quick, heard[2..].Select(message => message[^1..]));

            int quietHeard = 0;
            late.Heard += _ => quietHeard++;
            late.Subscribe("quiet");
            RunUntil(() => CountListeners("quiet") == 1);
            server.Stop();
            Assert.False(Send("lost"));
            server.Start();
            // Before the others have reconnected.
            PostRaw("quiet", "{}");
            int before = friendHeard.Count;
            RunUntil(() => Send("again"));
            RunUntil(() => friendHeard.Count > before && heard.Contains("me: again") && quietHeard == 1);

            IReadOnlyList<ChatPost>? history = null;
            late.GetHistory(SquadChannel, 2, posts => history = posts);
            RunUntil(() => history != null);
            Assert.Equal((2, "me"), (history!.Count, history[1].Payload!["playerId"]));
            Assert.InRange(
                DateTime.UnixEpoch.AddTicks(history[1].TimeToken),
                DateTime.UtcNow.AddMinutes(-1),
                DateTime.UtcNow
            );
            List<Message>? known = null;
            chat.RetriveGroupChatHistory(list => known = list, null);
            RunUntil(() => known != null);
            Assert.Equal("first", known![0].body);
            Assert.DoesNotContain(known, message => message.body == "lost");
            PostRaw(SquadChannel, """{"body": "\ud800"}""");
            ExpectError("It has no fields");
            bool isRead = false;
            late.GetHistory(SquadChannel, 2, posts => (history, isRead) = (posts, true));
            RunUntil(() => isRead);
            Assert.Equal([false, true], history?.Select(post => post.Payload == null));
            Assert.Empty(strangerHeard);

            // The same server by an address that isn't loopback: the password must not go out without TLS.
            string remote = server.Address.Replace("127.0.0.1", "0.0.0.0");
            using IChatClient open = NatsChat
                .Open(remote)!
                .Connect(ChatServer.User, ChatServer.Password, "d");
            Assert.False(Post(open, "open"));

            bool Send(string body)
            {
                bool? sent = null;
                chat.SendGroupMessage(new() { body = body }, () => sent = true, () => sent = false);
                RunUntil(() => sent != null);
                return sent == true;
            }
        }
        finally
        {
            (keys.chat, keys.groupChatSubscribeKey, keys.groupChatPublishKey) = ("", "", "");
        }

        // Past our own client, which would never send a broken message.
        void PostRaw(string channel, string json) =>
            UseRaw(async stream =>
                await stream.PublishAsync($"chat.{channel}", Encoding.UTF8.GetBytes(json))
            );

        int CountListeners(string channel)
        {
            int count = 0;
            UseRaw(async stream =>
            {
                try
                {
                    await foreach (INatsJSConsumer consumer in stream.ListConsumersAsync("chat"))
                        count += consumer.Info.Config.FilterSubject == $"chat.{channel}" ? 1 : 0;
                }
                // The first client creates the stream.
                catch (NatsJSApiException e) when (e.Error.Code == 404) { }
            });
            return count;
        }

        void UseRaw(Func<NatsJSContext, Task> work)
        {
            NatsOpts options = new()
            {
                Url = server.Address,
                AuthOpts = new() { Username = ChatServer.User, Password = ChatServer.Password },
            };
            Task all = Task.Run(async () =>
            {
                await using NatsConnection connection = new(options);
                await work(new(connection));
            });
            Assert.True(all.Wait(10_000));
        }

        IChatClient Join(string id) =>
            ChatEngineManager.Service!.Connect(ChatServer.User, ChatServer.Password, id);

        bool Post(IChatClient client, string body)
        {
            (bool isDone, string? error) = (false, null);
            string text = Convert.ToBase64String(Encoding.UTF8.GetBytes(body));
            client.Publish(
                SquadChannel,
                new Dictionary<string, object?>
                {
                    ["author"] = text,
                    ["body"] = text,
                    ["playerId"] = client.UserId,
                },
                problem => (isDone, error) = (true, problem)
            );
            RunUntil(() => isDone);
            return error == null;
        }
    }
}
