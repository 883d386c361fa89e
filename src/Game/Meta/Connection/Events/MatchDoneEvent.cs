namespace Game.Meta;

/// <summary>How a match went and what it brought.</summary>
public sealed partial class MatchDoneEvent() : AbstractEvent(EventType.MatchDone)
{
    public static MatchDoneEvent LatestMatchResult { get; set; } = new();

    static MatchDoneEvent() => App.Resetting += () => LatestMatchResult = new();

    public Account previousAccount = new();

    // After the match: without premium, with it, and after an advertisement.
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

    /// <summary>Doesn't travel.</summary>
    public bool spectatorMatch;
    public int numPointsAddedForVictoryOrDefeatPatch;

    // Only with a result that was asked for later.
    public int overrideExp;
    public int overrideSoft;

    /// <summary>The player's after the match.</summary>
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
        if (w.Reads)
            spectatorMatch = LocalSettings.Instance.IsSpectator;
    }

    /// <summary>For developers: a result from a file.</summary>
    public void ReadCached(byte[] saved) => List(new Wire(saved));

    /// <summary>Puts the player of this device into a result that the server kept for any of its players.</summary>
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
