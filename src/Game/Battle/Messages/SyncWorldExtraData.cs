using KNet;

namespace Game;

/// <summary>Level and roster of a match, for a player who joins it.</summary>
public sealed class SyncWorldExtraData : IRecord, ISerializable
{
    private const int RosterBits = 4;

    public LevelId levelId;
    public Player[] players = [];

    /// <summary>The receiving player's own part.</summary>
    public LocalPlayerState.SyncData localPlayerStateData;

    public struct Player : IRecord
    {
        public TeamId teamId;
        public string name;
        public AvatarId avatarId;
        public string countryCode;
        public int rating;
        public int experience;

        /// <summary>The receiving player.</summary>
        public bool isLocal;
        public bool isBot;

        public void List(Fields f)
        {
            f.Enum(ref teamId, -1, 3);
            f.String(ref name, 30);
            f.Id(ref avatarId);
            f.String(ref countryCode, 60);
            f.Int(ref rating, 0, AccountLimitationsConfig.Instance.maximumRatingValue);
            f.Int(ref experience, 0, int.MaxValue);
            f.Bool(ref isLocal);
            f.Bool(ref isBot);
        }
    }

    public void List(Fields f)
    {
        f.Id(ref levelId);
        int count = players.Length;
        f.Int(ref count, 0, (1 << RosterBits) - 1);
        if (f.Fills)
        {
            players = new Player[count];
            localPlayerStateData = default;
        }
        for (int i = 0; i < Math.Min(count, players.Length); i++)
            players[i].List(f);
        localPlayerStateData.List(f);
    }

    public bool Serialize(BinaryStream stream) => Records.Serialize(this, stream);

    public void Deserialize(BinaryStream stream) => Records.Deserialize(this, stream);
}
