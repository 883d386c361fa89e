namespace Game.UI2;

// The chest jumps, opens, and gives its cards away. A press hurries.
public sealed partial class LootboxOpenScreen
{
    private static long _soft = -1,
        _hard = -1;

    /// <summary>Seconds with the chest.</summary>
    [Authored]
    private float _duration = 1.6f;

    [Authored]
    private SceneObject _chestObject = null!;

    /// <summary>In the colour of its rarity.</summary>
    [Authored]
    private Image[] _chestColors = [];

    [Authored]
    private ChestView? _chest;

    [Authored]
    private Button _skipButton = null!;

    [Authored]
    private Button _nextButton = null!;

    [Authored]
    private SceneObject _rewardsContent = null!;

    [Authored]
    private RewardCard _card = null!;

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    /// <summary>How many are still to come.</summary>
    [Authored]
    private ScrollCounter _scrollCounter = null!;

    /// <summary>Where the card stands that has just come.</summary>
    [Authored]
    private SceneObject _rewardsRoot = null!;

    /// <summary>All at the end, in two rows if there are many.</summary>
    [Authored]
    private SceneObject[] _summary = [];

    [Authored]
    private Emitter? _cardGlow;

    /// <summary>Seconds: until it turns, until its bar fills, to look at it, after the last, in the summary.</summary>
    [Authored]
    private float[] _cardDelays = [0.3f, 0.4f, 1.2f, 0.4f, 0.3f];

    [Authored]
    private AudioClipPlayer? _menuCrate;

    [Authored]
    private AudioClipPlayer? _menuCrateNewItem;

    [Authored]
    private AudioClipPlayer? _menuCrateCardSummary;

    private const int RowLength = 5;

    private readonly List<RewardCard> _poolList = [];
    private PoolContainer<RewardCard> _pool = null!;
    private KitItemsListData.Reward[] _rewards = [];
    private Action? _callback;
    private GameTask? _reveal;
    private bool _skip;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _pool = new(_card, 5);
        _skipButton.Clicked.Add(UpdateSkipButtonClicked);
        _nextButton.Clicked.Add(OnBackButtonClicked);
    }

    public void UpdateSkipButtonClicked() => _skip = true;

    public override void OnDataChanged() { }

    public override void UpdateScreenData()
    {
        ScreenData data = CastData<ScreenData>()!;
        (_rewards, _callback) = (data.Rewards, data.Callback);
        _reveal?.Stop();
        StoreRewards();
        _rewardsContent.IsActive = _chestObject.IsActive = false;
        _scrollCounter.Object.IsActive = _nextButton.Object.IsActive = false;
        _skipButton.Object.IsActive = true;
        _skip = false;
        Account account = Account.Instance;
        _softCurrency.Value = (_soft >= 0 ? _soft : account.SoftCurrency).ToString();
        _hardCurrency.Value = (_hard >= 0 ? _hard : account.HardCurrency).ToString();
        _reveal = Run(Reveal(data.ShowChest));
    }

    public override void Disable()
    {
        base.Disable();
        _reveal?.Stop();
        StoreRewards();
        _chest.OrNull()?.Hide();
    }

    public override void OnBackButtonClicked()
    {
        Action? callback = _callback;
        _callback = null;
        if (callback != null)
            callback();
        else
            GameUI.BackToPreviousScreen(true);
    }

    private IEnumerator<Wait> Reveal(bool showChest)
    {
        if (showChest)
        {
            ShowChest();
            yield return Wait.For(Pause(_duration));
            _chest.OrNull()?.Open();
            yield return Wait.For(Pause(_cardDelays[0]));
        }
        _rewardsContent.IsActive = true;
        for (int i = 0; i < _rewards.Length; i++)
        {
            _skip = false;
            int left = _rewards.Length - i - 1;
            _scrollCounter.Object.IsActive = left > 0;
            _scrollCounter.UpdateCounter(left);
            RewardCard card = SwitchCard(_rewards[i], _rewardsRoot);
            _menuCrateNewItem.OrNull()?.Play();
            _cardGlow.OrNull()?.Play();
            yield return Wait.For(card.Turn());
            CountBalance(_rewards[i]);
            card.AnimateProgressBar();
            yield return Wait.For(Pause(_cardDelays[2]));
            if (_rewards.Length > 1)
                StoreReward(card);
        }
        _scrollCounter.Object.IsActive = false;
        _chestObject.IsActive = false;
        _chest.OrNull()?.Hide();
        if (_rewards.Length > 1)
            yield return Wait.For(ShowSummary());
        _nextButton.Object.IsActive = true;
        _skipButton.Object.IsActive = false;
    }

    private void ShowChest()
    {
        Color color = UIConfig
            .Instance.GetRarityColorSet(KitData.GetChestRarity(_chestVisual) ?? ItemRarity.Common)
            .color;
        foreach (Image image in _chestColors)
            image.Color = color.WithAlpha(image.Color.A);
        _chestObject.IsActive = true;
        _chest.OrNull()?.Show(color);
        _menuCrate.OrNull()?.Play();
    }

    /// <summary>A press ends it.</summary>
    private IEnumerator<Wait> Pause(float seconds)
    {
        for (; seconds > 0 && !_skip; seconds -= Clock.RealDelta)
            yield return Wait.Frame;
    }

    private IEnumerator<Wait> ShowSummary()
    {
        _menuCrateCardSummary.OrNull()?.Play();
        bool isOneRow = _rewards.Length <= RowLength;
        int first = isOneRow ? _rewards.Length : (_rewards.Length + 1) / 2;
        for (int i = 0; i < _rewards.Length; i++)
        {
            SwitchCard(_rewards[i], _summary[i < first ? 0 : 1]).ActionCard();
            if (!_skip)
                yield return Wait.Seconds(0.08f);
        }
    }

    /// <summary>The purse fills with what is seen.</summary>
    private void CountBalance(in KitItemsListData.Reward reward)
    {
        if (reward.type == KitRewardType.SoftCurrency && _soft >= 0)
            _softCurrency.Value = (_soft += reward.value).ToString();
        else if (reward.type == KitRewardType.HardCurrency && _hard >= 0)
            _hardCurrency.Value = (_hard += reward.value).ToString();
    }

    /// <summary>A card for a reward.</summary>
    public RewardCard SwitchCard(in KitItemsListData.Reward reward, SceneObject parent)
    {
        RewardCard card = _pool.GetItem(parent);
        _poolList.Add(card);
        card.SetReward(reward);
        if (reward.type == KitRewardType.HeroShards)
            CharactersAlertAction.UpdateHero(reward.heroId);
        else if (reward.type == KitRewardType.EquipItem)
            EquipmentNotification.NewEquipmentNotify(true);
        else if (reward.type == KitRewardType.WeaponBlueprint)
            WeaponMiniComponent.NotifyWeaponUpgrade(true);
        return card;
    }

    private void StoreReward(RewardCard card)
    {
        _poolList.Remove(card);
        _pool.StoreItem(card);
    }

    private void StoreRewards()
    {
        foreach (RewardCard card in _poolList)
            _pool.StoreItem(card);
        _poolList.Clear();
    }
}
