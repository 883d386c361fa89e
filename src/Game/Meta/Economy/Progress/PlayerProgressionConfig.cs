/*
 * Turns experience into a player level, rating into a division, and an account's claim count into
 * the next periodic reward. GetLevel first compares with GetMaxExperience, which goes through
 * GetExperience and its lazily built level map, and only then scans the experience table. The
 * division methods share divisionSets and rely on its ascending order. GetNextPeriodicReward joins
 * both sides of the config: custom amounts first, then the amount of the account's division.
 * Authored values sit in private fields behind read-only properties, some of which are replaced by
 * 0 offline.
 */
namespace Game;

/// <summary>Levels and rewards for experience and rating.</summary>
public sealed partial class PlayerProgressionConfig : ConfigSingleton<PlayerProgressionConfig>
{
    /// <summary>Range of experience for a level, both ends inclusive.</summary>
    public struct PlayerLevelData
    {
        public int expFrom;
        public int expTo;
        public int level;
    }

    /// <summary>A rating division. The lowest comes first.</summary>
    public sealed class DivisionIconSet
    {
        /// <summary>
        /// Only changes the text of RatingRange, which then ends in "..."; the lookups still
        /// compare with upperRatingLevel.
        /// </summary>
        public bool isCup;
        /// <summary>
        /// Used for the text of RatingRange, while the lookups go by upperRatingLevel alone. Keep
        /// it equal to the upper bound of the division before, or the text and the lookup disagree.
        /// </summary>
        public int lowerRatingLevel;

        /// <summary>Exclusive upper bound.</summary>
        public int upperRatingLevel;
        public int winDelta;
        public int loseDelta;
        /// <summary>
        /// Paid per claim once the custom rewards are used up, before any premium bonus.
        /// </summary>
        public int periodicReward;
        public CensorshipManager.ContentType censoredType;
        public Sprite? icon;
        public Sprite? censoredIcon;
        public Sprite? iconBack;
        public SceneObject? effectTemplate;
        public SceneObject? effectDownTemplate;
        public SceneObject? censoredEffectTemplate;
        public SceneObject? censoredEffectDownTemplate;
        public string name = "";

        /// <summary>
        /// Asked anew on each access, so the asset properties below follow a change of the
        /// censorship setting.
        /// </summary>
        private bool IsCensored => CensorshipManager.IsCensored(censoredType);

        /// <summary>The lowest and highest rating of the division; the last one has no upper limit.</summary>
        public string RatingRange => $"{lowerRatingLevel} - {(isCup ? "..." : upperRatingLevel - 1)}";

        /// <summary>
        /// There is no fallback to the normal icon: a censored division without a censoredIcon
        /// gives null.
        /// </summary>
        public Sprite? Icon => IsCensored ? censoredIcon : icon;
        public SceneObject? EffectTemplate => IsCensored ? censoredEffectTemplate : effectTemplate;
        public SceneObject? EffectDownTemplate =>
            IsCensored ? censoredEffectDownTemplate : effectDownTemplate;
    }

    /// <summary>
    /// Must be sorted by rising upperRatingLevel, because GetRatingLevel takes the first match and
    /// GetRatingLevelPoints subtracts the bound of the preceding entry.
    /// </summary>
    public DivisionIconSet[] divisionSets = [];

    [Authored]
    private PeriodicRewardData _periodicReward = new();

    [Authored]
    private int _keysResetPeriod;

    [Authored]
    private HeroId[] _heroesGivenByLevelUp = [];

    [Authored]
    private PlayerLevelData[] _playerExpToLevel = [];

    /// <summary>
    /// The experience table needs a row for this level. Without one GetMaxExperience is 0, and
    /// GetLevel returns this level for any experience from 0 up.
    /// </summary>
    public int MaxPlayerLevel = 195;

    [Authored]
    private LevelupRewardData _levelupReward = new();

    [Authored]
    private int _premiumPassBonusReward;

    [Authored]
    private int _tutorialHintsShowMaxLevel;

    [Authored]
    private int _minLevelForFriends;

    [Authored]
    private int _minLevelForLoadout;

    [Authored]
    private int _minLevelForClans;

    [Authored]
    private int _minLevelForSwitchButton;

    [Authored]
    private VideoAdsRewardData _videoAdsReward = new();

    [Authored]
    private KitId _instantAdsRewardKitId;

    [Authored]
    private VideoAdsRewardData _instantVideoAdsReward = new();

    /// <summary>
    /// Level to the expFrom of its row; null until GetExperience is first called.
    /// </summary>
    private Dictionary<int, int>? _levelToExpMap;

    public LevelupRewardData LevelupReward => _levelupReward;
    public int KeysResetPeriod => _keysResetPeriod;
    public HeroId[] HeroesGivenByLevelUp => _heroesGivenByLevelUp;
    public int TutorialHintsShowMaxLevel => _tutorialHintsShowMaxLevel;
    public int MinLevelForFriends => _minLevelForFriends;
    public VideoAdsRewardData VideoAdsReward => _videoAdsReward;
    public KitId InstantAdsRewardKitId => _instantAdsRewardKitId;
    public VideoAdsRewardData InstantVideoAdsReward => _instantVideoAdsReward;

    // Offline, nothing is locked behind a level.
    public int MinLevelForLoadout => LaunchParams.Offline ? 0 : _minLevelForLoadout;
    public int MinLevelForClans => LaunchParams.Offline ? 0 : _minLevelForClans;
    public int MinLevelForSwitchButton => LaunchParams.Offline ? 0 : _minLevelForSwitchButton;

    public PlayerLevelData[] PlayerExpToLevel => _playerExpToLevel;

    public void SetNewPlayerExpData(List<PlayerLevelData> rows) => _playerExpToLevel = [.. rows];

    /// <summary>0 if the experience is below the table or in a gap.</summary>
    public int GetLevel(int experience)
    {
        // Catches experience beyond the last row, which the scan below would not find and would
        // report as level 0.
        if (experience >= GetMaxExperience())
            return MaxPlayerLevel;
        // If rows overlap, the later one is used.
        for (int i = _playerExpToLevel.Length - 1; i >= 0; i--)
            if (experience >= _playerExpToLevel[i].expFrom && experience <= _playerExpToLevel[i].expTo)
                return _playerExpToLevel[i].level;
        return 0;
    }

    /// <summary>Experience at which a level starts; 0 if it does not exist.</summary>
    public int GetExperience(int level)
    {
        if (_levelToExpMap == null)
        {
            _levelToExpMap = [];
            // Assigning by index lets a repeated level overwrite the earlier row, where Add would
            // throw.
            foreach (PlayerLevelData row in _playerExpToLevel)
                _levelToExpMap[row.level] = row.expFrom;
        }
        return _levelToExpMap.GetValueOrDefault(level);
    }

    public int GetMaxExperience() => GetExperience(MaxPlayerLevel);

    /// <summary>Index of the division; a higher rating belongs to the last one.</summary>
    public int GetRatingLevel(int rating)
    {
        // The bound is exclusive. With upper bounds 100, 200 and 300, a rating of 99 gives 0, 100
        // gives 1, and 350 matches nothing and falls back to 2. A rating below the first division
        // also gives 0.
        int found = Array.FindIndex(divisionSets, set => set.upperRatingLevel > rating);
        return found >= 0 ? found : Math.Max(0, divisionSets.Length - 1);
    }

    public DivisionIconSet GetDivisionIconSet(int rating) => divisionSets[GetRatingLevel(rating)];

    /// <summary>
    /// Takes a division index, not a rating, and clamps it to the ends: with three divisions, -1
    /// gives the first and 7 the last. The array must not be empty, since Math.Clamp throws when
    /// the maximum is below the minimum.
    /// </summary>
    public DivisionIconSet GetDivisionSet(int level) =>
        divisionSets[Math.Clamp(level, 0, divisionSets.Length - 1)];

    /// <summary>Width of the division in rating points.</summary>
    public int GetRatingLevelPoints(int ratingLevel) =>
        divisionSets[ratingLevel].upperRatingLevel
        - (ratingLevel == 0 ? 0 : divisionSets[ratingLevel - 1].upperRatingLevel);

    public PeriodicRewardData PeriodicReward => _periodicReward;
    public int PremiumPassBonusReward => _premiumPassBonusReward;

    /// <summary>The first claims have custom amounts.</summary>
    public bool IsCustomPeriodicReward(Account account) =>
        account.ClaimedPeriodicRewards < _periodicReward.customRewards.Length;

    /// <summary>
    /// With customRewards of 50 and 30, an account with 1 claim gets 30, and one with 2 claims gets
    /// the periodicReward of its rating's division. The premium bonus is added in both cases. The
    /// account is only read, so asking repeatedly doesn't use up a claim.
    /// </summary>
    public int GetNextPeriodicReward(Account account) =>
        (
            IsCustomPeriodicReward(account)
                ? _periodicReward.customRewards[account.ClaimedPeriodicRewards]
                : GetDivisionIconSet(account.Rating).periodicReward
        ) + (account.HasPremium ? _premiumPassBonusReward : 0);

    /// <summary>
    /// Adds up the character codes, so "ab" gives 97 + 98 = 195. Unlike string.GetHashCode the
    /// result is the same in every run, but "ba" gives 195 too, so it can't serve as a unique key.
    /// </summary>
    public static int GetPlayerIdHash() => Account.Instance.PlayerId.Sum(letter => letter);
}
