using System.Text;

namespace Game;

/// <summary>A local chat with some initial messages. Sent messages are received immediately.</summary>
public sealed class SampleChat : IChatService
{
    public IChatClient Connect(string subscribeKey, string publishKey, string userId) => new Talk(userId);

    private sealed class Talk(string userId) : IChatClient
    {
        private readonly List<ChatPost> _posts = [];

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

        private void Add(string channel, string id, string author, string body)
        {
            static string Code(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
            Dictionary<string, object?> payload = new()
            {
                ["author"] = Code(author),
                ["body"] = Code(body),
                ["playerId"] = id,
                ["avataId"] = _posts.Count + 1,
            };
            Publish(channel, payload, _ => { });
        }

        public void Unsubscribe(string channel) => _posts.RemoveAll(post => post.Channel == channel);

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
            done(_posts.FindAll(post => post.Channel == channel));

        public void Dispose() { }
    }
}
