using Engine;
using Game;
using Game.Meta;
using Account = Game.Account;

namespace Client;

/// <summary>Friends, a squad and a talk to look at, without a server.</summary>
sealed class FriendsSample : Friends, IChatService
{
    /// <summary>Before the screens are made.</summary>
    public static void Begin()
    {
        // A server that never answers.
        LaunchParams.Init(offline: false, server: false);
        new SceneObject("Server").Add<ServerConnection>();
        FriendsSample sample = new();
        Instance = sample;
        ChatEngineManager.Service = sample;
    }

    readonly ListFriendsInfo _list = new()
    {
        friends =
        [
            Make("Mirabel", "FR", 0, true, "KETTL"),
            Make("Bruno", "IT", 1, true),
            Make("Hanna", "DE", 2, false),
            Make("Oskar", "EE", 3, false, "TWEED"),
            Make("Somebody with a rather long name", "", 4, true),
        ],
        inviters = [Make("Gravy", "IE", 5, true), Make("<b>Loop</b>", "HU", 1, false)],
    };

    static AccountInfo Make(
        string name,
        string country,
        int face,
        bool online,
        string tag = "",
        string? id = null
    ) =>
        new()
        {
            playerId = id ?? name,
            Name = name,
            countryCode = country,
            avatarId = AvatarConfig.Instance.avatars[face].id.value,
            online = online,
            tag = tag,
            tagColor = 1,
        };

    /// <summary>Once the screens are there.</summary>
    public static void Join() =>
        Group.Instance.UpdateInfo(
            new()
            {
                groupId = "sample",
                leader = Make(Account.Instance.Name, "AT", 0, true, id: Account.Instance.PlayerId),
                members = [Make("Mirabel", "FR", 0, true, "KETTL"), Make("Hanna", "DE", 2, false)],
            },
            false
        );

    public override void ListFriends(Action<ListFriendsInfo>? success, Action? failure)
    {
        UpdateInfo(_list.friends, _list.inviters);
        success?.Invoke(_list);
    }

    public override void SearchPlayers(string playerName, Action<AccountInfo[]>? success, Action? failure) =>
        success?.Invoke([Make(playerName, "be", 2, true), _list.friends[0]]);

    public IChatClient Connect(string subscribeKey, string publishKey, string userId) => new Talk(userId);

    sealed class Talk(string userId) : IChatClient
    {
        readonly List<ChatPost> _posts = [];

        public string UserId => userId;

        public event Action<ChatPost>? Heard;

        public void Subscribe(string channel)
        {
            Add(channel, "Mirabel", "Mirabel", "Dockyard again? I still owe that crane an apology.");
            Add(channel, userId, Account.Instance.Name, "It has forgiven worse.");
            Add(
                channel,
                "Hanna",
                "Hanna",
                "Five minutes. <b>Tea first</b>, then the crane, and this time somebody else carries the umbrella."
            );
        }

        void Add(string channel, string id, string author, string body)
        {
            static string Code(string text) =>
                Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes(text));
            Dictionary<string, object?> payload = new()
            {
                ["author"] = Code(author),
                ["body"] = Code(body),
                ["playerId"] = id,
                ["avataId"] = _posts.Count + 1,
            };
            Publish(channel, payload, _ => { });
        }

        public void Unsubscribe(string channel) => _posts.Clear();

        public void Publish(
            string channel,
            IReadOnlyDictionary<string, object?> payload,
            Action<string?> done
        )
        {
            ChatPost post = new(channel, payload, Clock.Utc.ToUnixTimeSeconds() * 10_000_000);
            _posts.Add(post);
            done(null);
            Heard?.Invoke(post);
        }

        public void GetHistory(string channel, int count, Action<IReadOnlyList<ChatPost>?> done) =>
            done(_posts);

        public void Dispose() { }
    }
}
