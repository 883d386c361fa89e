namespace Game.Meta;

/// <summary>Result of a match and its rewards.</summary>
public sealed partial class MatchDoneEvent() : AbstractEvent(EventType.MatchDone)
{
    public static MatchDoneEvent LatestMatchResult { get; set; } = new();

    static MatchDoneEvent() => App.Resetting += () => LatestMatchResult = new();

    public Account previousAccount = new();

    // The account after the match: without premium, with premium, and after watching an advertisement.
    public Account non_preminum_reward_account = new();
    public Account premium_reward_account = new();
    public Account video_ad_reward_account = new();
    public bool isPremiumResult;
    public Reward[] rewards = [];
    public PatchReward[] patchRewards = [];
    public int ratingDelta;
    public TeamId team;
    public TeamId winners;
    public int gangScore;
    public int swatScore;
    public int levelId;
    public Player[] players = [];
    public Leader[] leaders = [];
    public LevelUpReward[] levelupRewards = [];
    public Death[] deaths = [];
    public RouletteResult[] rouletteResults = [];
    public bool customMatch;

    /// <summary>Not serialized.</summary>
    public bool spectatorMatch;
    public int numPointsAddedForVictoryOrDefeatPatch;

    // Only set for a result that was requested later.
    public int overrideExp;
    public int overrideSoft;

    /// <summary>The player's account after the match.</summary>
    public Account account => isPremiumResult ? premium_reward_account : non_preminum_reward_account;

    public Account GetAccountForApplyingToPlayer() => account;

    public override void List(Wire w)
    {
        w.Record(ref previousAccount);
        w.Record(ref non_preminum_reward_account);
        w.Record(ref premium_reward_account);
        w.Record(ref video_ad_reward_account);
        w.Bool(ref isPremiumResult);
        w.Records(ref rewards);
        w.Records(ref patchRewards);
        w.U32(ref ratingDelta);
        w.Enum(ref team);
        w.Enum(ref winners);
        w.U16(ref gangScore);
        w.U16(ref swatScore);
        w.U16(ref levelId);
        w.Records(ref players);
        w.Records(ref leaders);
        w.Records(ref levelupRewards);
        w.Records(ref deaths);
        w.Records(ref rouletteResults);
        w.Bool(ref customMatch);
        w.U32(ref numPointsAddedForVictoryOrDefeatPatch);
        if (!w.Reads)
            return;
        spectatorMatch = LocalSettings.Instance.IsSpectator;
        LogResult();
    }

    /// <summary>Debug command: reads a result from a file.</summary>
    public void ReadCached(byte[] saved) => List(new Wire(saved));

    /// <summary>Adapts a result that the server has stored for all players to the local player.</summary>
    internal void FitToLocalPlayer(int experience, int softCurrency)
    {
        (overrideExp, overrideSoft) = (experience, softCurrency);
        if (players.Length == 0)
            return;
        Game.Account local = Game.Account.Instance;
        Player place = players[(int)((uint)local.Experience % (uint)players.Length)];
        if (Array.Find(leaders, leader => leader.playerId == place.playerId) is { } same)
            same.playerId = local.PlayerId;
        place.playerId = local.PlayerId;
        place.name = local.Name;
        place.countryCode = local.CountryCode;
        place.avatarId = local.AvatarCurrent.value;
    }
}
